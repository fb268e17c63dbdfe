import { runFlow } from '../../../test/runFlow';
import { as, literal } from '../author';
import { chooseColumns } from '../catalogue/branchColumns';
import { setAppValue } from '../kinds';
import { runScript } from '../steps';

import { confirmOrder } from './placement';
import { orderArrived } from './sendOrder';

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
  [{ coffee }, undefined],
  // by another tab
  [{ coffee, rice: coffee }, { rice: coffee }],
])('what came into the cart during an order stays there: %j', async (CARRITO, left) => {
  const ordered = as('cart', runScript('return args.cart;', { cart: literal({ coffee }) }));
  const { local } = await runFlow([ordered, ...orderArrived('new')], {
    member: {},
    local: { CARRITO },
  });
  expect((local as Record<string, unknown>).CARRITO).toEqual(left);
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
