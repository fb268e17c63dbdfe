import { codeCamera } from '../components/codeCamera';
import { pageStyle, topBarWithOnBack } from '../components/elements';
import { controls } from '../controlIds';
import { on, withId } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { leaveScanner, noteSeen, readBarCode } from '../search/barCode';
import { set } from '../steps';

export const page: PageSource = {
  id: pages.scanner,
  tag: 'page',
  style: pageStyle('black.900'),
  events: [on('onLoad', withId('func_8UXdwXfSHShp7RKFrDrALh', set('lectura', false)), noteSeen)],
  topNavigationBar: topBarWithOnBack([leaveScanner], 'Escanear código'),
  controls: codeCamera(controls.scanner, {
    hint: 'Apunta al código de barras del producto',
    onCode: readBarCode,
  }),
};
