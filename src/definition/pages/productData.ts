import { sheetSections, showFirstSheet, showSheet } from '../catalogue/productSheets';
import { pageStyle, topBar, view } from '../components/elements';
import { fieldLook } from '../components/field';
import { styleOf } from '../components/look';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { section, sheet } = controls.productData;

export const page: PageSource = {
  id: pages.productData,
  tag: 'page',
  style: pageStyle(),
  events: [on('onFirstLoad', ...showFirstSheet)],
  topNavigationBar: topBar('Información'),
  controls: [
    view(
      { padding: [8, 16, 12, 16] },
      {
        tag: 'Picker',
        id: section,
        items: sheetSections,
        placeHolder: 'Elige qué quieres leer',
        arrowsEnabled: true,
        events: [on('onChange', ...showSheet)],
        style: styleOf({ ...fieldLook, padding: [0, 11, 0, 15] }),
      },
    ),
    view(
      { absolute: { top: 72, right: 0, bottom: 0, left: 0 } },
      { tag: 'webView', id: sheet, style: styleOf({ width: '100%', height: '100%' }) },
    ),
  ],
};
