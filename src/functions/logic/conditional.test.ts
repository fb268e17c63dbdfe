import { runFunction } from '../../../test/runFunction';

import { conditionalBuilder } from './conditional';

test.each([
  ['5', '==', 5, true],
  ['', '==', 0, true],
  [null, '==', undefined, true],
  [true, '==', '1', true],
  [true, '==', 'true', false],
  [[5], '==', 5, true],
  [{}, '==', '[object Object]', true],
  [{}, '==', {}, false],
  ['5', '===', 5, false],
  ['5', '!=', 5, false],
  ['10', '>', '9', true],
  [' 7 ', '>=', 7, true],
  [1, '<>', 2, false],
  [1, undefined, 1, false],
])('the comparison %j %s %j is %s', async (a, operator, b, holds) => {
  const { returned, ran } = await runFunction(conditionalBuilder(), { a, operator, b });
  expect([returned, ran]).toEqual([holds, [[holds ? 'successProcess' : 'errorProcess', holds]]]);
});

test.each([
  ['7 kg', '7 kg'],
  [{ kg: 7 }, '[object Object]'],
])('comparing %j with a number is an error, not false', async (a, text) => {
  const entries = { a, operator: '>=', b: 7 };
  const { returned, ran } = await runFunction(conditionalBuilder(), entries);
  expect(returned).toBeUndefined();
  expect(ran).toEqual([['errorProcess', `Error: Cannot convert [${text}] to number`]]);
});
