import { runFlow } from '../../../test/runFlow';
import { chooseColumns } from '../catalogue/branchColumns';
import { setAppValue } from '../kinds';

import { confirmOrder } from './placement';

const coffee = { Codigo: '104', Nombre: 'Café', Unidad: 'PZ', Cantidad: 2, Total: 40 };
const confirm = (product: object) =>
  runFlow([setAppValue({ key: 'sucursal', value: '7120' }), ...chooseColumns, ...confirmOrder], {
    member: {},
    page: { Subtotal: 40, Envio: '55', Total: 95 },
    local: { CARRITO: { coffee } },
    endings: { getDataDB: ['successProcess', product] },
  });

const CHANGED = 'alert Tu carrito cambió. Revisa el nuevo total.';

test.each([
  [
    'dearer',
    { PRECIO_7120: 50, EXISTENCIA_7120: 9 },
    [`${CHANGED}: Cambió el precio: Café`],
    { coffee: { ...coffee, Total: 100 } },
  ],
  [
    'sold out',
    { PRECIO_7120: 20, EXISTENCIA_7120: 0 },
    [`${CHANGED}: Agotado: Café`, 'replace emptyCart'],
    {},
  ],
])('a product that is %s by now is told, not ordered', async (_, product, told, cart) => {
  const { noticed, local } = await confirm(product);
  expect(noticed).toEqual(told);
  expect(local).toEqual({ CARRITO: cart });
});

test.each([
  ['an empty cart', {}, 'alert Debes de tener productos'],
  [
    'sums on their way',
    { CARRITO: { coffee } },
    'alert Aún calculamos tu total. Revísalo y confirma tu pedido.',
  ],
])('without a total nothing is ordered: %s', async (_, local, told) => {
  const { noticed } = await runFlow(confirmOrder, { member: {}, page: {}, local });
  expect(noticed[0]).toBe(told);
});
