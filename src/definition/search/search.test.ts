import { runFlow } from '../../../test/runFlow';
import { call } from '../author';
import { setAppValue } from '../kinds';
import { processes } from '../processes';

import { openSearchPage } from './searchPage';

const hits = [{ CODIGO: '101' }];

test.each([
  ['the newest search', 'newest', hits],
  ['an older one, which comes too late,', 'older', undefined],
])('an answer to %s', async (_, busqueda, shown) => {
  const { app, loader } = await runFlow(
    [
      setAppValue({ key: 'busqueda', value: 'newest' }),
      call(processes.search, { busqueda, busqueda_scroll: true }),
    ],
    {
      endings: {
        'Search index (GET)': ['success', { result: { hits } }],
        pushCollectionDOM: ['onDone'],
      },
    },
  );
  expect([app.productos, loader]).toEqual([shown, false]);
});

test('the categories stand in the search also before home has them', async () => {
  const categories = { 'cat-1': { Nombre: 'LACTEOS' } };
  const shown: unknown[] = [];
  await runFlow(openSearchPage, {
    endings: { getDataDB: ['successProcess', categories] },
    services: {
      pushCollectionDOM: ({ listData }) => {
        shown.push(listData);
        return ['onDone'];
      },
    },
  });
  expect(shown).toEqual([undefined, categories]);
});
