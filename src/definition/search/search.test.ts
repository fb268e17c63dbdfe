import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call } from '../dsl';
import { processes } from '../processes';

import { searchAgain } from './recentSearches';
import { openSearchPage, showSearchPage } from './searchPage';
import { submitSearch } from './startSearch';

const hits = [{ CODIGO: '101' }];

test.each([
  ['the newest search', 'newest', hits],
  ['an older one', 'older', undefined],
])('only the newest search shows its results (an answer to %s)', async (_, busqueda, shown) => {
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

test.each([
  ['if the home page has not loaded them', openSearchPage, {}],
  [
    'on return, if they failed to load before',
    [setAppValue({ key: 'busqueda', value: 'leche' }), ...showSearchPage],
    { busqueda: 'leche' },
  ],
  ['after the next search, if they failed to load before', submitSearch, {}],
  ['after a recent search, if they failed to load before', searchAgain(), {}],
])('the search page shows the categories even %s', async (_, steps, page) => {
  const categories = { 'cat-1': { Nombre: 'LACTEOS' } };
  const shown: unknown[] = [];
  // an unfilled list still contains its item template
  const unfilled = { isDynamicLoadingEnabled: true, controls: [{ id: 'template' }] };
  await runFlow(steps, {
    page,
    item: { data: { DESCRIPCION: 'leche' } },
    controls: { [controls.search.categoryList]: unfilled },
    endings: {
      getDataDB: ['successProcess', categories],
      'Search index (GET)': ['success', { result: { hits } }],
    },
    services: {
      pushCollectionDOM: ({ listData }) => {
        if (!Array.isArray(listData)) shown.push(listData); // skips the list of products
        return ['onDone'];
      },
    },
  });
  expect(shown).toEqual([categories]);
});

test.each([
  ['opens again', showSearchPage],
  ['searches again', [call(processes.search, { clear: 'ok' })]],
])('the error message disappears when the page %s', async (_, steps) => {
  const { failed } = controls.search;
  const { controlOf } = await runFlow(steps, {
    controls: { [failed]: { isHidden: false } },
    endings: {
      'Search index (GET)': ['success', { result: { hits } }],
      pushCollectionDOM: ['onDone'],
    },
  });
  expect(controlOf(failed)).toMatchObject({ isHidden: true });
});

test('a recent search fills the field even if it fails, so that a retry can add a category', async () => {
  const { field } = controls.search;
  const { controlOf } = await runFlow(searchAgain(), {
    item: { data: { DESCRIPCION: 'leche' } },
    controls: { [field]: { value: '' } },
    endings: { 'Search index (GET)': ['error'] },
  });
  expect(controlOf(field)).toMatchObject({ value: 'leche' });
});
