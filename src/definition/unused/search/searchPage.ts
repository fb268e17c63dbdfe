import { controls } from '../../controlIds';
import { control, event, run, withId, type Steps } from '../../dsl';
import { toggleClearButton } from '../../search/searchPage';
import { NO_SEARCH } from '../../search/startSearch';
import { show, when } from '../../steps';

const { search } = controls;

export const kept: Steps = [
  toggleClearButton(
    'func_hWncvfcULHYbQp1eXvGcFs',
    control(controls.archive.searchFieldB, 'value'),
    [run('func_fALa5JsaE7rbfNSLnJt8KJ')],
  ),
  toggleClearButton('func_fsRsJFiUHPWQdepoHENx3t', event(), [
    withId('func_wwysaLrzpgDogzRcdQRRYt', show(search.clear)),
  ]),
  withId(
    'func_rpEuxvPqRFaFW1eUDubmKU',
    when(NO_SEARCH, '==', control(search.current, 'text'), [
      withId('func_uMYocX31x5xte7FBGmwJXj', show(search.empty), 'EMPTY'),
      run('func_sadLX8VMH41N2sfCVKfRah'),
      run('func_sm61whLoFiV5TdToMEhEmZ'),
    ]),
  ),
];
