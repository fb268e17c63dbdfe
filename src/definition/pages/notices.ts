import { showNotices } from '../account/notices';
import { on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { openLoader, replace } from '../steps';

import { emptyState, failure } from './emptyStates';
import { list, pageStyle, text, tile, topBar, view } from './pieces';

const { empty, item, list: notices, text: message, title } = controls.notices;

export const page: PageSource = {
  id: pages.notices,
  tag: 'page',
  style: pageStyle('black.50'),
  topNavigationBar: topBar('Avisos de hoy'),
  events: [on('onLoad', openLoader(), ...showNotices)],
  controls: [
    emptyState({
      id: empty,
      isHidden: true,
      art: 'nothingFound',
      title: 'Hoy no hay avisos',
      hint: 'Aquí te contaremos las novedades de tu tienda.',
    }),
    failure(controls.notices.failed, [replace(pages.notices)]),
    list(
      { id: notices, width: '100%', height: '100%' },
      view(
        { width: '100%', height: 108, padding: [12, 16, 0, 16] },
        view(
          {
            id: item,
            width: '100%',
            height: 96,
            radius: 20,
            padding: [0, 16, 0, 76],
            justify: 'center',
            background: 'white',
            shadow: 'card',
          },
          view({ absolute: { top: 26, left: 16 } }, tile('notifications_none')),
          text('', { id: title, bold: true, numberOfLines: 1 }),
          text('', {
            id: message,
            size: 14,
            color: 'black.600',
            numberOfLines: 2,
            margin: [4, 0, 0, 0],
          }),
        ),
      ),
    ),
  ],
};
