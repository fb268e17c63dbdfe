import { runFlow } from '../../../test/runFlow';

import { removeLine } from './cartPage';

const REMOVED = 'toast Producto eliminado';
test.each([
  ['a double tap removes only one line', 10, [REMOVED]],
  ['lines can still be removed after the clock was set back', -3_600_000, [REMOVED, REMOVED]],
])('%s', async (_, passed, expected) => {
  let time = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => (time += passed));
  const { noticed } = await runFlow([removeLine, removeLine], {
    item: { id: 'rice', data: {} },
    local: { CARRITO: { rice: {}, milk: {} } },
  });
  expect(noticed).toEqual(expected);
  clock.mockRestore();
});
