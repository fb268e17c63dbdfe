import { runFlow } from '../../../test/runFlow';
import type { Steps } from '../author';
import * as branchColumns from '../catalogue/branchColumns';
import * as favourites from '../catalogue/favourites';
import * as offers from '../catalogue/offers';
import * as product from '../catalogue/product';
import * as computedControls from '../handlers/computedControls';
import * as controlHandlers from '../handlers/controls';
import * as formatting from '../handlers/formatting';
import * as namedValues from '../handlers/namedValues';
import * as values from '../handlers/values';
import { setAppValue } from '../kinds';

import * as quantity from './quantity';

const FLOWS = [
  branchColumns,
  computedControls,
  controlHandlers,
  favourites,
  formatting,
  namedValues,
  offers,
  product,
  quantity,
  values,
];

const chooseBranch: Steps = [
  setAppValue({ key: 'sucursal', value: '7120' }),
  ...branchColumns.chooseColumns,
];

test.each([
  [10, { Unidad: 'KG', Cantidad: 500, Total: 40 }],
  [0.3, { Unidad: 'KG', Cantidad: '', Total: '' }],
])(
  'whoever comes back to %d kg of a product buys by weight again',
  async (EXISTENCIA_7120, chosen) => {
    const Data = { UNIDAD: 'KG', PRECIO_7120: 80, PRECIO_PIEZA_7120: 12, EXISTENCIA_7120 };
    const pieces = { Unidad: 'PZ', GuardoPZ: 'ok', Cantidad: 3, Total: 36 };
    const { page } = await runFlow(FLOWS, [...chooseBranch, ...product.showProduct], {
      member: {},
      page: { Data, ProductoID: '102', ...pieces },
      endings: { getDataDB: ['onNoData'] },
    });
    expect(page).toMatchObject({ ...chosen, GuardoPZ: undefined });
  },
);
