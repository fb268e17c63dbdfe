import { compute, give, given, out, type Steps } from '../author';
import { controls } from '../controlIds';
import { ifEmpty } from '../steps';

import { write } from './propertyWrites';

const { search } = controls;

const noHits = (empty: boolean, [test, whenEmpty, otherwise]: readonly [string, string, string]) =>
  compute(
    given(
      test,
      ifEmpty(
        out('func_x8Ajy797pUFPSm442bu6uT', 'result.hits'),
        [given(whenEmpty, give(!empty))],
        [given(otherwise, give(empty))],
      ),
    ),
  );

/** For search pages that show and hide their parts by the answer itself. */
export const kept: Steps = [
  ...write('isHidden', [
    [
      'func_6ZZ2Z2hnA5vQNEp3bZZJZm',
      search.empty,
      noHits(true, [
        'func_3FpQxuwsyZNzKytaXXCLqT',
        'func_mTsRMj7w4g46pVLjEzfCAF',
        'func_i2dHUpWvtM255PCSQb2pVK',
      ]),
      'EMPTY',
    ],
    [
      'func_bPUDcNSPTUvRVmuqF4Foc4',
      search.results,
      noHits(false, [
        'func_e3s2rEe6v3tKutKdCQe2tN',
        'func_mf654QMTQ8tevqejHQiJFk',
        'func_1K5BfrDudCUmkRsSDkWa4y',
      ]),
      'LISTA',
    ],
  ]),
];
