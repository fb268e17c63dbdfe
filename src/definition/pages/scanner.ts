import { on, run } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { readBarCode } from '../search/barCode';

import { leavingBar, pageStyle, text, view } from './pieces';

export const page: PageSource = {
  id: pages.scanner,
  tag: 'page',
  style: pageStyle('black.900'),
  events: [on('onLoad', run('func_8UXdwXfSHShp7RKFrDrALh'))],
  topNavigationBar: leavingBar([run('func_d5XnM47mvW8ae2N8vHBsCV')], 'Escanear código'),
  controls: [
    {
      tag: 'camera',
      id: controls.scanner.camera,
      type: 'back',
      style: { width: { unit: '%', value: 100 }, height: { unit: '%', value: 100 } },
      events: [on('onBarCodeRead', ...readBarCode)],
    },
    view(
      { absolute: { left: 0, top: 0, right: 0, bottom: 0 }, align: 'center', justify: 'center' },
      view({ width: 280, height: 168, radius: 24, border: 3, borderColor: 'white' }),
      text('Apunta al código de barras del producto', {
        color: 'white',
        background: 'black.900/0.6',
        radius: 20,
        padding: [8, 16],
        margin: [20, 0, 0, 0],
      }),
    ),
  ],
};
