import { openFirstPage } from '../account/logIn';
import { pageStyle, picture, view } from '../components/elements';
import { packed } from '../components/packedPictures';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

/** Shown briefly, until the app knows whether a member is signed in. */
export const page: PageSource = {
  id: pages.start,
  tag: 'page',
  label: 'Super Velmora',
  initialPage: true,
  statusBarStyle: 'light-content',
  style: pageStyle('primary.500', 'primary.500'),
  events: [on('onLoad', ...openFirstPage)],
  controls: [
    view(
      {
        absolute: { top: 0, right: 0, bottom: 0, left: 0 },
        align: 'center',
        justify: 'center',
      },
      picture(packed.whiteLogo, { width: 220, height: 60, resizeMode: 'contain' }),
    ),
  ],
};
