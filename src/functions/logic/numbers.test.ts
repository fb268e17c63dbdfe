import { runFunction } from '../../../test/runFunction';

import { getIntegerFromUnknown } from './numbers';
import { randomNumberBuilder } from './randomNumber';

test.each([7, '7', ' 7 ', '007', '7.0'])('%j is the whole number 7', (value) => {
  expect(getIntegerFromUnknown(value)).toBe(7);
});

test.each([-1, 1.5, '12.5', 1e21, Infinity])('%j is no whole number', (value) => {
  expect(() => getIntegerFromUnknown(value)).toThrow('Unknown value is not an integer');
});

test('a verification code has its six digits', async () => {
  const entries = { min: '100000', max: '999999' };
  const runs = Array.from({ length: 50 }, () => runFunction(randomNumberBuilder(), entries));
  const codes = (await Promise.all(runs)).map(({ ran }) => ran[0]?.[1]);
  expect(codes.filter((code) => !/^\d{6}$/.test(String(code)))).toEqual([]);
  const refused = await runFunction(randomNumberBuilder(), { min: -1, max: 5 });
  expect(refused.ran).toEqual([['onError', 'Invalid min or max: [-1,5]']]);
});
