import { buildSettings } from '@/shell/buildSettings';

import { setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import { appValue, call, input, out, runCallback, withId, type Steps, type Value } from '../dsl';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import {
  callHide,
  callShow,
  closeLoader,
  closeSheet,
  hide,
  ifEmpty,
  runScript,
  set,
  show,
  when,
} from '../steps';

import { noProducts, searchFilter, searchText } from './filters';
import { showCount, showProducts } from './results';
import { hideLoadMore, showNoSearch } from './startSearch';

const { search } = controls;

const FOUND = 'func_x8Ajy797pUFPSm442bu6uT';
const ALL_PAGES = '89xJ9PPfBdxKuqgK3y5GPz';

export const saveSearch = (query: Value, nbHits: Value) =>
  call(
    processes.saveRecentSearch,
    { query, nbHits, busqueda_scroll: input('busqueda_scroll') },
    { onSuccess: [closeSheet] },
  );

export const showFailure: Steps = [
  show(search.failed),
  hide(search.empty),
  hide(search.results),
  closeLoader(),
  hide(search.header),
  closeSheet,
];

/** Runs steps only for the response to the newest search. Older responses may arrive later. */
const ofNewest = (steps: Steps): Steps => [
  when(input('busqueda'), '==', appValue('busqueda'), steps, [closeLoader()]),
];

export const showListOrEmpty = withId(
  '7auvQxytAMLb81xCu3722D',
  ifEmpty(
    appValue('productos'),
    [
      withId('func_9fMSfzawJLMaSQJ1bS2Kdq', callShow(search.empty), 'showEmpty'),
      withId('func_dnMLKnJFcBQtEx8EGYy8De', callHide(search.results), 'hideList'),
      withId('func_wLJu7QdQAcSnA5SpLmgXEm', closeLoader()),
    ],
    [
      withId('func_dW6pqzYVnr26obKsfjUy1z', callShow(search.results), 'showList'),
      withId('func_mosACKgsMzk9XUYKg4eGDw', callHide(search.empty), 'hideEmpty'),
      closeSheet,
    ],
  ),
);

export const bodies: Bodies = {
  search: [
    set('baseQuery', searchFilter),
    ifEmpty(input('clear'), undefined, [
      setAppValue({ key: 'productos', value: noProducts }),
      setAppValue({ key: 'busqueda', value: input('busqueda') }),
      showNoSearch,
      hideLoadMore,
      hide(search.tryAgain),
      hide(search.failed),
    ]),
    withId(
      FOUND,
      algolia.search(
        {
          indexName: buildSettings.productIndex,
          query: searchText,
          filters: input('baseQuery'),
          'page to retrive': input('PAGINA_ACTUAL'),
        },
        {
          success: ofNewest([
            withId(
              ALL_PAGES,
              runScript('return (args.products || []).concat(args.newSearch);', {
                newSearch: out(FOUND, 'result.hits'),
                products: appValue('productos'),
              }),
            ),
            withId(
              'func_fE6wtk6arLusdGkR9Feuma',
              setAppValue({ key: 'productos', value: out(ALL_PAGES) }),
              'Productos',
            ),
            withId(
              'func_6LZAWpdFy87EvzthDD46Ci',
              setAppValue({
                key: 'page',
                value: out(FOUND, 'result.page'),
              }),
              'Page',
            ),
            withId(
              'func_4dDHJXFkn73A4o5BY7NXHL',
              runCallback('nbPage', out(FOUND, 'result.nbPages')),
            ),
            setAppValue({ key: 'nbHits', value: out(FOUND, 'result.nbHits') }),
            withId(
              'func_sz8yQGmxHotGPFUBUEoWTE',
              showProducts(out(ALL_PAGES), [
                showCount,
                withId('func_hBPiwtLwMPEJADmUJVR8co', show(search.header), 'Resukltado False'),
                showListOrEmpty,
                closeLoader(),
              ]),
              'Nuevo',
            ),
            withId(
              'func_55xZMucoAcW5Ksgn4zXkdv',
              runCallback('nbHits', out(FOUND, 'result.nbHits')),
            ),
            saveSearch(input('QUERY'), out(FOUND, 'result.nbHits')),
          ]),
          error: ofNewest([
            when(
              input('busqueda_scroll'),
              '==',
              true,
              [hideLoadMore, show(search.tryAgain), closeLoader()],
              showFailure,
            ),
          ]),
        },
      ),
    ),
  ],
};
