import { runFlow } from '../../../test/runFlow';
import { controls } from '../controlIds';
import { showOrders } from '../orders/list';

test('a retry shows the loading state instead of the error, until the data arrives', async () => {
  const { failed, list } = controls.orders;
  const { controlOf } = await runFlow(showOrders, {
    member: {},
    controls: { [failed]: { isHidden: false }, [list]: { isHidden: true } },
    endings: { getDataDB: ['no response yet'] },
  });
  expect([controlOf(failed), controlOf(list)]).toMatchObject([
    { isHidden: true },
    { isHidden: false },
  ]);
});
