import {
  confirmationAlert,
  deleteDataLocal,
  getDataLocal,
  globalFormatter,
  setAppValue,
  setDataLocal,
} from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  dbPath,
  input,
  item,
  itemId,
  last,
  newUuid,
  now,
  object,
  on,
  put,
  result,
  run,
  runCallback,
  template,
  withId,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  callHide,
  callShow,
  closeSheet,
  endWithAlert,
  endWithToast,
  fillList,
  ifEmpty,
  inOrder,
  modify,
  openLoader,
  when,
} from '../steps';

import { beginSearch, MISSING_CHIPS, searchOfPage, UPDATE_CLEAR_BUTTON } from './startSearch';

const { search } = controls;
const HISTORY = 'Busquedas recientes';

export const ifSearchedBefore = (yes: Steps, no: Steps) =>
  getDataLocal(
    { pathOnLS: dbPath([HISTORY]), isRealTime: false },
    { successProcess: yes, onNoData: no, errorProcess: no },
  );

/** Shows the recent searches, newest first, and updates them after each change. */
export const showHistory: Steps = [
  withId(
    'func_4FUzQG5hBV6E2BTpc9bLE3',
    getDataLocal(
      { pathOnLS: dbPath([HISTORY]), isRealTime: true },
      {
        onNoData: [
          withId('func_3eDz9GoYG8CBKwyzvJDe3R', callHide(search.history), 'texto busquedas'),
          closeSheet, // the sheet only contains recent searches
        ],
        successProcess: [
          withId('func_qhtcX88KZM4Cr2H9Limtye', callShow(search.history), 'texto busquedas'),
          fillList(result(), {
            page: pages.search,
            list: search.historyList,
            reverse: true,
            controls: {
              [search.historyText]: { props: { text: item('DESCRIPCION') } },
              [search.historyItem]: { events: [on('onPress', ...searchAgain())] },
            },
          }),
        ],
      },
    ),
  ),
];

export function searchAgain(): Steps {
  return [
    ...beginSearch(item('DESCRIPCION')),
    modify(search.field, 'value', item('DESCRIPCION')),
    run(UPDATE_CLEAR_BUTTON),
    withId(
      'func_9tA9vmfa24sBZqoqyKERWG',
      call(
        processes.search,
        { ...searchOfPage, QUERY: item('DESCRIPCION'), clear: 'ok' },
        {
          // deletes the pressed entry, because the search saves its text again as the newest one
          nbHits: [deleteDataLocal({ updates: dbPath([HISTORY, itemId]) })],
          nbPage: [setAppValue({ key: 'nbPages', value: result() }), run(MISSING_CHIPS)],
        },
      ),
    ),
  ];
}

export const clearHistory: Steps = [
  confirmationAlert(
    {
      title: '¿Deseas eliminar tu historial de búsquedas?',
      acceptText: 'Eliminar historial',
      cancelText: 'Cancelar',
    },
    {
      onAccept: [
        openLoader(),
        deleteDataLocal(
          { updates: dbPath([HISTORY]) },
          {
            successProcess: [endWithToast('Historial eliminado')],
            errorProcess: [
              endWithAlert(
                'Ups ! Ocurrio algo inesperado',
                'No pudimos eliminar tu historial de búsquedas, intenta nuevamente',
              ),
            ],
          },
        ),
      ],
    },
  ),
];

const done: Steps = [runCallback('onSuccess')];

export const bodies: Bodies = {
  saveRecentSearch: inOrder([isFirstPage, hasText, hasHits], [addToHistory(), ...done]),
};

function isFirstPage(then: Steps): Steps {
  return [when(input('busqueda_scroll'), '==', true, done, then)];
}

function hasText(then: Steps): Steps {
  const query = input('query');
  const show = modify(search.current, 'text', query);
  return [
    ifEmpty(query, done, [
      globalFormatter({ originData: query, originType: 'string', targetType: 'noSpaces' }),
      when(last('length'), '>', '0', [show, ...then], done),
    ]),
  ];
}

function hasHits(then: Steps): Steps {
  return [when(input('nbHits'), '==', '0', done, then)];
}

/** The key begins with the time, because the list is sorted by key. */
function addToHistory() {
  const key = template('${now}-${uuid}', { now, uuid: newUuid });
  return setDataLocal({ updates: put(HISTORY, key, object({ DESCRIPCION: input('query') })) });
}
