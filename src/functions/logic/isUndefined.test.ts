import { runFunction } from '../../../test/runFunction';

import { isUndefinedBuilder } from './isUndefined';

test.each([
  [undefined, true],
  [null, true],
  [0, true],
  ['', true],
  [{}, true],
  [[], true],
  ['0', false],
  [' ', false],
  ['false', false],
  [{ a: null }, false],
])('%j counts as empty: %s', async (valueToTest, isEmpty) => {
  const { returned, ran } = await runFunction(isUndefinedBuilder(), { valueToTest });
  expect([returned, ran]).toEqual([isEmpty, [[isEmpty ? 'successProcess' : 'errorProcess']]]);
});
