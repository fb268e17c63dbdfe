import { app, compute, give, given, input, out, type Steps } from '../author';
import { controls } from '../controlIds';
import { ifEmpty, when } from '../steps';

import { write } from './propertyWrites';

const { product, search } = controls;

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

/** Products that have no price for a piece are sold by weight alone. */
const soldByWeightOnly = compute(
  given(
    'func_qymYm6wa6QzFxa6TwFtwyA',
    when(
      input('Data', app('selectores', 'PRECIO_PIEZA')),
      '>',
      '0',
      [given('func_5U9tWhB8a24CM4gHfx7RA', give(false))],
      [given('func_sqpQsBV65jZCwohsfsTezw', give(true))],
    ),
  ),
);

export const handlers: Steps = [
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
    ['func_uxxWwJJgv8sFPTjXu7NkEL', product.unitTabs, soldByWeightOnly, 'peso/pieza'],
  ]),
];
