import { runFunction } from '../../../test/runFunction';

import { searchInObjectBuilder } from './searchInObject';

const branches = { a: { Nombre: 'Plaza Norte' }, b: { Nombre: 'Norte' }, c: { Nombre: 'Sur' } };

test.each([
  [{ object: branches, path: 'Nombre', valueToMatch: 'norte' }, 'onMatch', ['b', 'a']],
  [{ object: branches, path: 'Calle.Nombre', valueToMatch: 'sur' }, 'onMatch', ['c']],
  [{ object: ['uno', 'dos'], path: 'data', valueToMatch: 'dos' }, 'onMatch', ['1']],
  [{ object: [null], path: 'data', valueToMatch: 'dos' }, 'onEmpty', []],
])('a search with %j runs %s with the ids %j', async (entryVars, list, ids) => {
  const { ran } = await runFunction(searchInObjectBuilder(), entryVars);
  const [[name, found] = []] = ran as [string, { id: string }[]][];
  expect([name, found?.map(({ id }) => id)]).toEqual([list, ids]);
});

test('a search without a search text or with invalid data is rejected', async () => {
  const refusals = [
    { object: branches, path: 'Nombre' },
    { object: 'x', path: '', valueToMatch: '' },
  ];
  const runs = await Promise.all(refusals.map((one) => runFunction(searchInObjectBuilder(), one)));
  expect(runs.flatMap(({ ran }) => ran)).toEqual([
    ['onError', 'Invalid definition'],
    ['onError', 'Invalid data to search'],
  ]);
});
