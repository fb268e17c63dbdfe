import { runFlow } from '../../../test/runFlow';
import type { Steps } from '../author';
import * as branchColumns from '../catalogue/branchColumns';
import * as product from '../catalogue/product';
import { setAppValue } from '../kinds';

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
    const { page } = await runFlow([...chooseBranch, ...product.showProduct], {
      member: {},
      page: { Data, ProductoID: '102', ...pieces },
      endings: { getDataDB: ['onNoData'] },
    });
    expect(page).toMatchObject({ ...chosen, GuardoPZ: undefined });
  },
);
