import { runFlow } from '../../../test/runFlow';

import * as placement from './placement';

test('nobody pays for the delivery of a cart that is sold out', async () => {
  const { noticed, loader } = await runFlow(placement.confirmOrder, {
    member: {},
    page: { Subtotal: 0, Envio: '55', Total: 55 },
    local: { CARRITO: { coffee: { Cantidad: 0, Total: 0 } } },
  });
  expect(noticed).toEqual(['alert Debes de tener productos']);
  expect(loader).toBe(false);
});
