import { given, on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { codeCamera } from '../pieces/codeCamera';
import { leavingBar, pageStyle } from '../pieces/elements';
import { leaveScanner, noteSeen, readBarCode } from '../search/barCode';
import { set } from '../steps';

export const page: PageSource = {
  id: pages.scanner,
  tag: 'page',
  style: pageStyle('black.900'),
  events: [on('onLoad', given('func_8UXdwXfSHShp7RKFrDrALh', set('lectura', false)), noteSeen)],
  topNavigationBar: leavingBar([leaveScanner], 'Escanear código'),
  controls: codeCamera(controls.scanner, {
    hint: 'Apunta al código de barras del producto',
    onCode: readBarCode,
  }),
};
