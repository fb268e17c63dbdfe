import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { triggerAppProcess } from './triggerAppProcess';

test.each([
  ['driver', 'Invalid target config driver'],
  [[], 'Invalid appId undefined'],
  [{ appId: 'app_driver', appProcessId: '' }, 'Invalid appProcessId '],
])('the invalid target %j shows an alert', async (targetAppId, text) => {
  const { processor, store, trace } = prepareDefinition();
  const { ran } = await runFunction(
    triggerAppProcess as never,
    { targetAppId },
    { processor, store },
  );
  expect([ran, trace]).toEqual([[['error', text]], [{ alert: [text, undefined] }]]);
});
