import { runFlow } from '../../../test/runFlow';

import { openByCode } from './openProduct';

test.each([
  [{ message: 'ObjectID does not exist', status: 404 }, 'Producto no encontrado'],
  [{ message: 'Too many requests', status: 429 }, 'No pudimos buscar el producto'],
  ['<h1>Bad gateway</h1>', 'No pudimos buscar el producto'],
  [undefined, 'No pudimos buscar el producto'],
])('after the error %j the shopper reads "%s"', async (answer, told) => {
  const { noticed } = await runFlow(openByCode('104'), {
    endings: { 'Get object': ['error', answer] },
  });
  expect(noticed).toEqual([expect.stringContaining(told)]);
});
