import { addressOf, buildSettings } from '@/shell/buildSettings';

import androidIcon from './androidIcon.json';
import type { ShownKey } from './checkout/shownMember';
import { controls } from './controlIds';
import type { MemberKey } from './dsl';
import { pages } from './pageIds';
import { processes } from './processes';

const picture = (name: string) => `${addressOf(buildSettings.pictures.base)}/${name}`;
const animation = picture('cargando.json');

/** Excludes data that the confirmation page shows. Otherwise an order could mix two addresses. */
type UnseenKey = Exclude<MemberKey, ShownKey>;

export const configuration = {
  /**
   * The cloud's address. When the app starts, it replaces this address in the whole definition with
   * the one in its own build settings.
   */
  cloud: buildSettings.cloud,
  editorUniqueIdentifier: 'ei_4cXvNqGm7pKzRtYbW9sLhD',
  fontFamily: 'Lato',
  palette: { shadeBases: { primary: '#0A5F3F', secondary: '#F09A1A', black: '#1D2421' } },
  memberNews: {
    // The pages to reload after the member's data has changed on another phone: all pages that
    // `sessionStart` can open. Some ask for data that she may have entered on the other phone.
    places: [
      { page: pages.home },
      { page: pages.location },
      { page: pages.phone, draft: controls.phone.number },
      { page: pages.secondPhone, draft: controls.secondPhone.number },
    ],
    process: processes.sessionStart.id,
    unseen: ['conektaID', 'conektaPhone', 'last_login', 'stripe id'] satisfies UnseenKey[],
  },
  /** Launcher icon and splash animation, for building the phone apps. The app reads neither. */
  configurations: {
    androidIcon,
    appIcon: picture('icono.png'),
    loadingLottieSrc: animation,
    splashScreenUrl: animation,
  },
};
