import { addressOf, buildSettings } from '@/shell/buildSettings';

import androidIcon from './androidIcon.json';
import type { MemberKey } from './author';
import { pages } from './pageIds';
import { processes } from './processes';

const picture = (name: string) => `${addressOf(buildSettings.pictures.base)}/${name}`;
const animation = picture('cargando.json');

export const configuration = {
  /** Where the addresses of this file lie when they lie on the local cloud. */
  cloud: buildSettings.cloud,
  editorUniqueIdentifier: 'ei_4cXvNqGm7pKzRtYbW9sLhD',
  fontFamily: 'Lato',
  palette: { shadeBases: { primary: '#0A5F3F', secondary: '#F09A1A', black: '#1D2421' } },
  memberNews: {
    page: pages.home,
    process: processes.sessionStart.id,
    unseen: ['last_login'] satisfies MemberKey[],
  },
  /** Only the build of the app reads these. */
  configurations: {
    androidIcon,
    appIcon: picture('icono.png'),
    loadingLottieSrc: animation,
    splashScreenUrl: animation,
  },
};
