import { runFlow } from '../../../test/runFlow';
import { recordRowRemoval } from '../steps';

import { removeLine } from './cartPage';

const REMOVED = 'toast Producto eliminado';
/** `pressed` is the time between two presses, and `passed` the time between their steps. */
test.each([
  ['the second tap of a double tap removes no other line', 10, 10, []],
  ['nor does it if a busy phone runs its steps late', 10, 500, []],
  ['lines can still be removed after the clock was set back', 500, -3_600_000, [REMOVED]],
])('%s', async (_, pressed, passed, expected) => {
  let [press, time] = [0, Date.now()];
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => (time += passed));
  const { noticed } = await runFlow([recordRowRemoval, removeLine], {
    item: { id: 'rice', data: {} },
    local: { CARRITO: { rice: {}, milk: {} } },
    event: {
      get timeStamp() {
        return (press += pressed);
      },
    },
  });
  expect(noticed).toEqual(expected);
  clock.mockRestore();
});
