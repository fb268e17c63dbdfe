import { runFlow } from '../../../test/runFlow';

import { removeLine } from './cartPage';

test('a double press takes one line out of the cart', async () => {
  const { noticed } = await runFlow([removeLine, removeLine], {
    item: { id: 'rice', data: {} },
    local: { CARRITO: { rice: {}, milk: {} } },
  });
  expect(noticed).toEqual(['toast Producto eliminado']);
});
