import { arithmetic, toggleBottomMenu } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  appValue,
  call,
  compute,
  control,
  disabled,
  event,
  input,
  out,
  returnValue,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { processes } from '../processes';
import {
  callHide,
  callShow,
  closeLoader,
  closeSheet,
  hide,
  ifEmpty,
  modify,
  show,
  when,
} from '../steps';

import { showCategoryChips, showMissingChips, showNoCategory } from './categoryChips';
import { ifSearchedBefore } from './recentSearches';
import { showMissingResults } from './results';
import {
  clearSearchField,
  hideLoadMore,
  NO_SEARCH,
  searchOfPage,
  showNoSearch,
  startSearch,
  typedText,
  UPDATE_CLEAR_BUTTON,
} from './startSearch';

const { search } = controls;

export const searchOnceMore = startSearch(input('busqueda_actual'));

// ---------- the page opens

/** Runs each time the page is shown. Keeps the results if the shopper returns from a product. */
export const showSearchPage: Steps = [
  ifEmpty(
    input('busqueda'),
    [
      ...emptyPage(),
      withId(
        'func_dmRMENVBvoCnhVrohF4WsC',
        ifEmpty(
          input('TIPO_CATEGORIA'),
          [...showNoCategory, show(search.hint), ...switchedOff(), closeLoader()],
          [
            ifEmpty(input('CATEGORIA'), showNoCategory, [
              modify(search.category, 'text', input('CATEGORIA')),
              show(search.allCategories),
            ]),
            ...startSearch(''),
          ],
        ),
        'TIPO_CATEGORIA?',
      ),
    ],
    [
      when(input('busqueda'), '!=', appValue('busqueda'), startSearch(input('busqueda_actual')), [
        showMissingResults,
        showMissingChips,
      ]),
    ],
  ),
];

function emptyPage(): Steps {
  return [
    clearSearchField,
    withId('func_nodVjsUXd5v1CVnDnA2PG9', callHide(search.clear)),
    showNoSearch,
    withId('func_sadLX8VMH41N2sfCVKfRah', hide(search.results), 'LISTA'),
    withId('func_sm61whLoFiV5TdToMEhEmZ', hide(search.header), 'Resultado true'),
    hideLoadMore,
    hide(search.empty),
    hide(search.failed),
    hide(search.tryAgain),
  ];
}

/** Disabled steps, kept because their ids are known outside this project. */
function switchedOff(): Steps {
  return [
    withId('func_dRG9MnLGRbEgxUrdroBiNQ', callShow(search.empty), 'showEmpty'),
    withId('func_reALJzpheJHdvPBiWQKMvu', callHide(search.results), 'hideList'),
  ].map(disabled);
}

const focusField = withId(
  'func_iKaxdXEGiCsCkfYYcdvZTw',
  modify(search.field, 'focus', true),
  'focus search field',
);
const moveSheet = (close: boolean) => toggleBottomMenu({ close }, { successProcess: [focusField] });

/**
 * Opens the sheet only if there are recent searches. Otherwise the back button would first have to
 * close an empty sheet before it leaves the page.
 */
export const openSearchPage: Steps = [
  showCategoryChips,
  closeSheet,
  ifSearchedBefore([openSheet()], [focusField]),
];

function openSheet() {
  return withId(
    'func_PxRSyop47VwLLxszjQKde',
    when(input('viene_de_banner'), '==', true, [moveSheet(true)], [moveSheet(false)]),
    'Viene de Banner',
  );
}

// ---------- further results

const NEXT_PAGE = 'func_hfH9Ahz9HzC8e365fhdugD';

export const showMoreResults: Steps = [
  when(control(search.loadMore, 'isHidden'), '==', true, [
    when(input('busqueda'), '==', appValue('busqueda'), [
      withId('func_pNqmrJsnVe6qBVMBVpW8pJ', show(search.loadMore)),
      hide(search.tryAgain),
      withId(
        NEXT_PAGE,
        arithmetic({ a: appValue('page'), b: 1, operator: '+' }),
        'PAGINA_ACTUAL+1',
      ),
      when(
        out(NEXT_PAGE),
        '>=',
        appValue('nbPages'),
        [hideLoadMore],
        [
          call(
            processes.search,
            {
              ...searchOfPage,
              PAGINA_ACTUAL: out(NEXT_PAGE),
              busqueda_scroll: true,
              QUERY: shownSearch(),
            },
            { nbHits: [hideLoadMore] },
          ),
        ],
      ),
    ]),
  ]),
];

function shownSearch() {
  return compute(
    withId(
      'func_qQ1mWYUiq2ksbzFKWiT9Uj',
      when(
        NO_SEARCH,
        '==',
        control(search.current, 'text'),
        [returnValue('')],
        [returnValue(control(search.current, 'text'))],
      ),
    ),
  );
}

// ---------- the button that clears the field

const hideClearButton = withId('func_7gB7h2oLbwCkR5iPN3G3aP', hide(search.clear), 'hide cancel');
const showClearButton = withId('func_fALa5JsaE7rbfNSLnJt8KJ', show(search.clear), 'show cancel');
export const toggleClearButton = (id: string, text: Value, showIt: Steps) =>
  withId(id, ifEmpty(text, [hideClearButton], showIt));

/** Runs while the shopper types. */
export const followTyping = toggleClearButton('func_takqQ6aS7yoEjzu7AdotNK', event(), [
  when(event('length'), '>', '0', [showClearButton], [hideClearButton]),
]);

export const handlers: Steps = [
  toggleClearButton(UPDATE_CLEAR_BUTTON, typedText, [showClearButton]),
];
