import { runFunction } from '../../../test/runFunction';

import { concatBuilder } from './concat';

test.each([
  [{ value1: 'a', value3: null }, 'anull'],
  [{ value1: 1.5, value2: [1, null, 2] }, '1.51,,2'],
  [{ value1: '$', valueDynamic: { value10: 'c', value2: 'b', value1: undefined } }, '$undefinedbc'],
])('joining %j gives %j', async (entryVars, text) => {
  expect((await runFunction(concatBuilder(), entryVars)).returned).toBe(text);
});
