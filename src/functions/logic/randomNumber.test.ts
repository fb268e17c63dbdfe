import { runFunction } from '../../../test/runFunction';

import { randomNumberBuilder } from './randomNumber';

test('a verification code always has six digits', async () => {
  const entries = { min: '100000', max: '999999' };
  const runs = Array.from({ length: 50 }, () => runFunction(randomNumberBuilder(), entries));
  const codes = (await Promise.all(runs)).map(({ ran }) => ran[0]?.[1]);
  expect(codes.filter((code) => !/^\d{6}$/.test(String(code)))).toEqual([]);
  const refused = await runFunction(randomNumberBuilder(), { min: -1, max: 5 });
  expect(refused.ran).toEqual([['onError', 'Invalid min or max: [-1,5]']]);
});
