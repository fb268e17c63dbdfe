import { runFunction } from '../../../test/runFunction';

import { regexTestBuilder } from './regexTest';

test.each([
  [{ stringToEvalue: '123', basicRegex: '[0-9]*' }, 'isTrue'],
  [{ stringToEvalue: '12a', basicRegex: '[0-9]*' }, 'isFalse'],
  [{ stringToEvalue: 'a1', regex: '[0-9]' }, 'isTrue'],
  [{ stringToEvalue: '123456789012', regex: '^[0-9]{13}$' }, 'isFalse'],
  [{ stringToEvalue: 123, regex: '[0-9]' }, 'onError'],
  [{ stringToEvalue: '1', regex: '(' }, 'onError'],
  [{ stringToEvalue: '1' }, 'onError'],
])('a pattern test with %j runs %s', async (entryVars, list) => {
  const { ran } = await runFunction(regexTestBuilder(true), entryVars);
  expect(ran.map(([name]) => name)).toEqual([list]);
});

test('regexTest2 does not support basicRegex', async () => {
  const entries = { stringToEvalue: '123', basicRegex: '[0-9]*' };
  expect((await runFunction(regexTestBuilder(), entries)).ran[0]?.[0]).toBe('onError');
});
