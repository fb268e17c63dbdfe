import { runFlow } from '../../../test/runFlow';
import { call } from '../author';
import { controls } from '../controlIds';
import { setAppValue } from '../kinds';
import { processes } from '../processes';

import { openSearchPage, showSearchPage } from './searchPage';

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

test.each([
  ['before home has them', openSearchPage, {}],
  ['when she comes back, if they could not be read before', showSearchPage, { busqueda: 'leche' }],
])('the categories stand in the search also %s', async (_, steps, page) => {
  const categories = { 'cat-1': { Nombre: 'LACTEOS' } };
  const shown: unknown[] = [];
  // a list that was never filled still holds the template of its items
  const unfilled = { isDynamicLoadingEnabled: true, controls: [{ id: 'template' }] };
  await runFlow(steps, {
    page,
    controls: { [controls.search.categoryList]: unfilled },
    endings: { getDataDB: ['successProcess', categories] },
    services: {
      pushCollectionDOM: ({ listData }) => {
        shown.push(listData);
        return ['onDone'];
      },
    },
  });
  expect(shown).toEqual([categories]);
});

test.each([
  ['opens anew', showSearchPage],
  ['searches again', [call(processes.search, { clear: 'ok' })]],
])('a failure no longer shows when the page %s', async (_, steps) => {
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
