import { on } from '../author';
import { sheetSections, showFirstSheet, showSheet } from '../catalogue/productSheets';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { pageStyle, topBar, view } from '../pieces/elements';
import { fieldLook } from '../pieces/field';
import { styleOf } from '../pieces/look';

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
