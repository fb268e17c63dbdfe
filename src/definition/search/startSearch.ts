import {
  call,
  control,
  given,
  input,
  newUuid,
  out,
  run,
  self,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { dismissKeyboard, setAppValue, triggerEvent } from '../kinds';
import { processes } from '../processes';
import { closeSheet, hide, modify, set } from '../steps';

const { search } = controls;

export const SEARCH = 'func_wyDhJXZZhH8KKUie5VASk2';
const HIDE_KEYBOARD = '87KuMcFcxcf6vA9kZpL9fL';
export const typedText = control(search.field, 'value');

/** What all searches of the page pass on; the mark tells whose list the results are. */
export const searchOfPage = {
  CATEGORIA: input('CATEGORIA'),
  Categoria_activa: input('categoria_activa'),
  TIPO_CATEGORIA: input('TIPO_CATEGORIA'),
  busqueda: input('busqueda'),
};

export const beginSearch = (text: Value): Steps => [
  call(processes.showLoader),
  hide(search.hint),
  set('busqueda', newUuid),
  set('busqueda_actual', text),
];

export const startSearch = (text: Value): Steps => [...beginSearch(text), run(SEARCH)];

export const submitSearch: Steps = [
  // or the button would fire again when the page is next drawn
  modify(self, 'triggeredEvent', ''),
  run(HIDE_KEYBOARD),
  ...startSearch(typedText),
];

export const handlers: Steps = [
  given(HIDE_KEYBOARD, dismissKeyboard()),
  given(
    'func_84oMH9vUxfePJt19L337Ws',
    triggerEvent(
      { control: control(search.submit), eventName: 'onPress' },
      { success: [given('func_q3NczGMn2S9UacPRPuL77a', closeSheet)] },
    ),
  ),
  given(
    SEARCH,
    call(
      processes.search,
      { ...searchOfPage, QUERY: input('busqueda_actual'), clear: 'ok' },
      {
        nbPage: [
          given(
            'func_pDU2PjMPz58gvGY3Mmpf2K',
            setAppValue({ key: 'nbPages', value: out('func_wyDhJXZZhH8KKUie5VASk2') }),
          ),
        ],
      },
    ),
  ),
];
