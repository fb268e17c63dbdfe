import { addressOf, buildSettings } from '@/shell/buildSettings';

import { app, compute, custom, give, given, input, out, type Steps } from '../author';
import { controls } from '../controlIds';
import { ifEmpty, when } from '../steps';

import { write } from './propertyWrites';

const { clubCardPanel, confirmation, member, product, search } = controls;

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

const placeholderCard = addressOf(buildSettings.pictures.clubCard);

/** The member's photo of the club card, else a drawn one. */
const clubCardPicture = ([test, own, drawn]: readonly [string, string, string]) =>
  compute(
    given(
      test,
      ifEmpty(
        custom('tarjeta_club'),
        [given(drawn, give(placeholderCard))],
        [given(own, give(custom('tarjeta_club')))],
      ),
    ),
  );

const pictures = write('src', [
  [
    'func_bmac2wLNHnXtLdXWmbmQER',
    clubCardPanel.card,
    clubCardPicture([
      'func_9H6DoazJ3LadogaRXKRmTB',
      'func_2rbFkoM9WPwebHNN19G2LT',
      'func_ogoPuw82PWczw7iksRX1QY',
    ]),
    'Tarjeta club',
  ],
  [
    'func_jNZF37QAtx6M6H23dHqeHG',
    member.clubCard,
    clubCardPicture([
      'func_fqZCAn5Hymx5b4vGGbgNhg',
      'func_dhfPhGNKMiB3cFJByXfAqP',
      'func_7ttmz4fMWm3aAKKtPo5hta',
    ]),
    'Tarjeta club',
  ],
  [
    'func_jfAHVK95EyFGLEgo4zRsge',
    confirmation.clubCard,
    clubCardPicture([
      'func_n2vGUKtgeizhPRFeHNEW9D',
      'func_a6NjzK9h4o68796TJ7j4Wy',
      'func_mwbFdN6St7Kry4a9cn57TZ',
    ]),
    'Tarjeta club',
  ],
]);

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
  ...pictures,
];
