import {
  app,
  call,
  compute,
  control,
  disabled,
  event,
  give,
  given,
  input,
  item,
  newUuid,
  on,
  out,
  run,
  self,
  type Steps,
  type Value,
} from '../author';
import { showSubcategories } from '../catalogue/banners';
import { controls } from '../controlIds';
import { dismissKeyboard, setPageValue, toggleBottomMenu, triggerEvent } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { fillList, hide, ifEmpty, modify, show, when } from '../steps';

import { showMissingResults } from './search';

const { search } = controls;
const set = (key: string, value: Value) => setPageValue({ key, value });

const SEARCH = 'func_wyDhJXZZhH8KKUie5VASk2';
const NEXT_PAGE = 'func_hfH9Ahz9HzC8e365fhdugD';
const NO_SEARCH = 'Busqueda...';
const typedText = control(search.field, 'value');

/** What all searches of the page pass on; the mark tells whose list the results are. */
export const searchOfPage = {
  CATEGORIA: input('CATEGORIA'),
  Categoria_activa: input('categoria_activa'),
  TIPO_CATEGORIA: input('TIPO_CATEGORIA'),
  busqueda: input('busqueda'),
};

export const beginSearch = (text: Value): Steps => [
  call(processes.showLoader),
  set('busqueda', newUuid),
  set('busqueda_actual', text),
];

const startSearch = (text: Value): Steps => [...beginSearch(text), run(SEARCH)];

export const submitSearch: Steps = [
  // or the button would fire again when the page is next drawn
  modify(self, 'triggeredEvent', ''),
  run('87KuMcFcxcf6vA9kZpL9fL'),
  ...startSearch(typedText),
];

// ---------- categories

const limitTo = (category: Value): Steps => [
  modify(search.category, 'text', category),
  show(search.allCategories),
  ...startSearch(typedText),
];

const showCategories = fillList(app('categorias'), {
  page: pages.search,
  list: search.categoryList,
  horizontal: true,
  orderBy: 'Nombre',
  controls: {
    [search.categoryName]: { props: { text: item('Nombre') } },
    [search.categoryItem]: {
      events: [
        on(
          'onPress',
          run('func_13n7ScriSHU8utCrAnmY61'), // CATEGORIA
          run('func_7HzZaZNRmUUFeAwKhLwskg'), // categoria_activa
          set('TIPO_CATEGORIA', 'CATEGORIAAPP'),
          ...limitTo(item('Nombre')),
          ...showSubcategories(limitTo(item('Subcategoria'))),
        ),
      ],
    },
  },
});

const noCategory: Steps = [run('func_nx8rmysCJZWmJZGV3synqC'), hide(search.allCategories)];

/** The way back from one category to the whole shop. */
export const searchAllCategories: Steps = [
  run('func_gJgdB3hJRYn7VrQ16Nr7Sq'), // categoria_activa
  set('TIPO_CATEGORIA', ''),
  ...noCategory,
  showCategories,
  ...startSearch(typedText),
];

// ---------- the page opens

const emptyPage: Steps = [
  run('func_igL6dEuGipL9zNaw6p92ZV'), // field
  run('func_nodVjsUXd5v1CVnDnA2PG9'), // clear button
  run('func_kKJHuY69qbVsewgQG1rYrY'),
  run('func_sadLX8VMH41N2sfCVKfRah'), // results
  run('func_sm61whLoFiV5TdToMEhEmZ'), // header
  run('func_kjYWRda26Q6FDaEPu1CUUK'), // load more
  hide(search.empty),
  hide(search.tryAgain),
];

const switchedOff: Steps = [
  given(
    'func_dRG9MnLGRbEgxUrdroBiNQ',
    call(processes.showControl, { Control: control(search.empty), isHidden: false }),
    'showEmpty',
  ),
  given(
    'func_reALJzpheJHdvPBiWQKMvu',
    call(processes.showControl, { Control: control(search.results), isHidden: true }),
    'hideList',
  ),
].map(disabled);

/** Whoever comes back from a product finds the results where they were. */
export const showSearchPage: Steps = [
  ifEmpty(
    input('busqueda'),
    [
      ...emptyPage,
      given(
        'func_dmRMENVBvoCnhVrohF4WsC',
        ifEmpty(
          input('TIPO_CATEGORIA'),
          [...noCategory, ...switchedOff, call(processes.hideLoader)],
          [
            ifEmpty(input('CATEGORIA'), noCategory, [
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
      when(input('busqueda'), '!=', app('busqueda'), startSearch(input('busqueda_actual')), [
        showMissingResults,
      ]),
    ],
  ),
];

export const openSearchPage: Steps = [
  showCategories,
  // a sheet that was open when its page was left still is
  toggleBottomMenu({ close: true }),
  run('func_PxRSyop47VwLLxszjQKde'),
];

// ---------- further results

export const showMoreResults: Steps = [
  when(control(search.loadMore, 'isHidden'), '==', true, [
    when(input('busqueda'), '==', app('busqueda'), [
      run('func_pNqmrJsnVe6qBVMBVpW8pJ'),
      hide(search.tryAgain),
      run(NEXT_PAGE),
      when(
        out(NEXT_PAGE),
        '>=',
        app('nbPages'),
        [run('func_kjYWRda26Q6FDaEPu1CUUK')],
        [
          call(
            processes.search,
            {
              ...searchOfPage,
              PAGINA_ACTUAL: out(NEXT_PAGE),
              busqueda_scroll: true,
              QUERY: compute(run('func_qQ1mWYUiq2ksbzFKWiT9Uj')),
            },
            { nbHits: [run('func_kjYWRda26Q6FDaEPu1CUUK')] },
          ),
        ],
      ),
    ]),
  ]),
];

const toggleClearButton = (id: string, text: Value, showIt: Steps, customName?: string) =>
  given(id, ifEmpty(text, [run('func_7gB7h2oLbwCkR5iPN3G3aP')], showIt), customName);
const showClearButton = run('func_fALa5JsaE7rbfNSLnJt8KJ');

const sheetStep = (close: boolean) =>
  toggleBottomMenu({ close }, { successProcess: [run('func_iKaxdXEGiCsCkfYYcdvZTw')] });

export const handlers: Steps = [
  given('87KuMcFcxcf6vA9kZpL9fL', dismissKeyboard()),
  given(
    'func_84oMH9vUxfePJt19L337Ws',
    triggerEvent(
      { control: control(search.submit), eventName: 'onPress' },
      {
        success: [given('func_q3NczGMn2S9UacPRPuL77a', toggleBottomMenu({ close: true }))],
      },
    ),
  ),
  given(
    SEARCH,
    call(
      processes.search,
      { ...searchOfPage, QUERY: input('busqueda_actual'), clear: 'ok' },
      { nbPage: [run('func_pDU2PjMPz58gvGY3Mmpf2K')] },
    ),
  ),
  toggleClearButton('func_aaZKopwGbpMVoZA9XfHLsN', typedText, [showClearButton]),
  toggleClearButton(
    'func_hWncvfcULHYbQp1eXvGcFs',
    control(controls.archive.searchFieldB, 'value'),
    [showClearButton],
  ),
  toggleClearButton('func_fsRsJFiUHPWQdepoHENx3t', event(), [
    given('func_wwysaLrzpgDogzRcdQRRYt', show(search.clear)),
  ]),
  toggleClearButton('func_takqQ6aS7yoEjzu7AdotNK', event(), [
    when(event('length'), '>', '0', [showClearButton], [run('func_7gB7h2oLbwCkR5iPN3G3aP')]),
  ]),
  given(
    'func_qQ1mWYUiq2ksbzFKWiT9Uj',
    when(
      NO_SEARCH,
      '==',
      control(search.current, 'text'),
      [give('')],
      [give(control(search.current, 'text'))],
    ),
  ),
  given(
    'func_rpEuxvPqRFaFW1eUDubmKU',
    when(NO_SEARCH, '==', control(search.current, 'text'), [
      run('func_uMYocX31x5xte7FBGmwJXj'),
      run('func_sadLX8VMH41N2sfCVKfRah'),
      run('func_sm61whLoFiV5TdToMEhEmZ'),
    ]),
  ),
  given(
    'func_PxRSyop47VwLLxszjQKde',
    when(input('viene_de_banner'), '==', true, [sheetStep(true)], [sheetStep(false)]),
    'Viene de Banner',
  ),
];
