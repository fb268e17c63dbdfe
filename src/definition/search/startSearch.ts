import { dismissKeyboard, setAppValue, triggerEvent } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  control,
  input,
  newUuid,
  result,
  run,
  self,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { processes } from '../processes';
import { closeSheet, hide, modify, openLoader, set } from '../steps';

const { search } = controls;

export const SEARCH = 'func_wyDhJXZZhH8KKUie5VASk2';
export const typedText = control(search.field, 'value');

export const clearSearchField = withId(
  'func_igL6dEuGipL9zNaw6p92ZV',
  modify(search.field, 'value', ''),
);
export const NO_SEARCH = 'Busqueda...';
/**
 * Replaces the search text on the page by a placeholder. Requests for further results read their
 * text from the page, and search without a text if they find the placeholder.
 */
export const showNoSearch = withId(
  'func_kKJHuY69qbVsewgQG1rYrY',
  modify(search.current, 'text', NO_SEARCH),
  NO_SEARCH,
);
/** Hides the message that more results are loading. */
export const hideLoadMore = withId('func_kjYWRda26Q6FDaEPu1CUUK', hide(search.loadMore));

/**
 * Values of the page that every search needs. `busqueda` is the id of the search: only the newest
 * search shows its results.
 */
export const searchOfPage = {
  CATEGORIA: input('CATEGORIA'),
  Categoria_activa: input('categoria_activa'),
  TIPO_CATEGORIA: input('TIPO_CATEGORIA'),
  busqueda: input('busqueda'),
};

export const beginSearch = (text: Value): Steps => [
  openLoader(),
  hide(search.hint),
  set('busqueda', newUuid),
  set('busqueda_actual', text),
];

/** Id of the step that loads the category chips if an earlier attempt has failed. */
export const MISSING_CHIPS = recordId('categories that the search lacks');
/** Id of the step that shows the button to clear the field, or hides it if the field is empty. */
export const UPDATE_CLEAR_BUTTON = 'func_aaZKopwGbpMVoZA9XfHLsN';

const runSearch = withId(
  SEARCH,
  call(
    processes.search,
    { ...searchOfPage, QUERY: input('busqueda_actual'), clear: 'ok' },
    {
      nbPage: [
        withId('func_pDU2PjMPz58gvGY3Mmpf2K', setAppValue({ key: 'nbPages', value: result() })),
        run(MISSING_CHIPS),
      ],
    },
  ),
);

export const startSearch = (text: Value): Steps => [...beginSearch(text), runSearch];

const hideKeyboard = withId('87KuMcFcxcf6vA9kZpL9fL', dismissKeyboard());

export const submitSearch: Steps = [
  // clears the press that `pressSubmit` simulates, because a remounted button would repeat it
  modify(self, 'triggeredEvent', ''),
  hideKeyboard,
  ...startSearch(typedText),
];

/** Runs when the shopper presses Enter. */
export const pressSubmit = withId(
  'func_84oMH9vUxfePJt19L337Ws',
  triggerEvent(
    { control: control(search.submit), eventName: 'onPress' },
    { success: [withId('func_q3NczGMn2S9UacPRPuL77a', closeSheet)] },
  ),
);
