import { showNotices } from '../account/notices';
import { list, pageStyle, text, tile, topBar, view } from '../components/elements';
import { emptyState } from '../components/emptyStates';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { empty, item, list: notices, text: message, title } = controls.notices;

export const page: PageSource = {
  id: pages.notices,
  tag: 'page',
  style: pageStyle('black.50'),
  topNavigationBar: topBar('Avisos de hoy'),
  events: [on('onLoad', ...showNotices)],
  controls: [
    emptyState({
      id: empty,
      isHidden: true,
      art: 'nothingFound',
      title: 'Hoy no hay avisos',
      hint: 'Aquí te contaremos las novedades de tu tienda.',
    }),
    failureView(controls.notices.failed, showNotices.map(run)),
    list(
      { id: notices, width: '100%', height: '100%', padding: [4, 0] },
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
