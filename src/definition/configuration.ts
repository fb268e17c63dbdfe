import { addressOf, buildSettings } from '@/shell/buildSettings';

import androidIcon from './androidIcon.json';
import { controls } from './controlIds';
import type { MemberKey } from './dsl';
import { pages } from './pageIds';
import { processes } from './processes';

const picture = (name: string) => `${addressOf(buildSettings.pictures.base)}/${name}`;
const animation = picture('cargando.json');

export const configuration = {
  /** The cloud's address, which the app replaces everywhere with that of its own build. */
  cloud: buildSettings.cloud,
  editorUniqueIdentifier: 'ei_4cXvNqGm7pKzRtYbW9sLhD',
  fontFamily: 'Lato',
  palette: { shadeBases: { primary: '#0A5F3F', secondary: '#F09A1A', black: '#1D2421' } },
  memberNews: {
    // the pages that `sessionStart` opens; the member may enter the missing data on another phone
    places: [
      { page: pages.home },
      { page: pages.location },
      { page: pages.phone, draft: controls.phone.number },
      { page: pages.secondPhone, draft: controls.secondPhone.number },
    ],
    process: processes.sessionStart.id,
    unseen: ['conektaID', 'conektaPhone', 'last_login', 'stripe id'] satisfies MemberKey[],
  },
  /** Only the build of the app reads these. */
  configurations: {
    androidIcon,
    appIcon: picture('icono.png'),
    loadingLottieSrc: animation,
    splashScreenUrl: animation,
  },
};
