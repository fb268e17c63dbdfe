import { runFlow } from '../../../test/runFlow';
import { call, result } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

test.each([
  ['Marca', 'Brand information', 'brand-information'],
  ['Información electrónica', 'Electronic information', 'electronic-information'],
])('the section "%s" opens if the manufacturer has provided it', async (section, module, page) => {
  const open = call(
    processes.productSheet,
    { gtin: '0104', section },
    { onWidget: [toast(result())] },
  );
  const { noticed } = await runFlow([open], {
    endings: { [module]: ['success', { data: { exists: true } }] },
  });
  expect(noticed).toEqual([expect.stringMatching(`/0104/extra-info/${page}$`)]);
});
