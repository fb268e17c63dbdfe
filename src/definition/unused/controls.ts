import { iterateChildren } from '../builtInFunctions';
import { controls } from '../controlIds';
import type { ControlProperty } from '../controlRecords';
import {
  colour,
  compute,
  disabled,
  input,
  item,
  literal,
  out,
  result,
  returnValue,
  self,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import type { Bodies } from '../processes';
import { callHide, callShow, hide, ifEmpty, modify, push, show } from '../steps';

const {
  addressForm,
  archive,
  checkout,
  deliveryLocation,
  homeSection2,
  phoneCode,
  product,
  search,
  signUpCode,
} = controls;

export const bodies: Bodies = {
  // highlights one button of a group as the chosen one
  chooseButton: [
    withId(
      'func_jCb5YwkXDe36rde4FYjcQ3',
      iterateChildren(
        { parent: input('Contenedor'), tags: literal(['button']) },
        {
          onIteration: [
            withId(
              'func_wShHD1Shh3Tqh69BjDPgJb',
              modify(result(), 'style.background', colour('palette:primary:50')),
            ),
            withId(
              'func_h9iSF2iooUApLwZ5ubLNWx',
              modify(result(), 'style.color', colour('palette:black:300')),
            ),
          ],
        },
      ),
      'Deleccionar todos los botones',
    ),
    withId(
      'func_4kqR8joj5r3J2VihbDrfv6',
      modify(input('Boton'), 'style.background', colour('palette:secondary:600')),
    ),
    withId(
      'func_qhsEVusRrsU3mCRM1ChUfH',
      modify(input('Boton'), 'style.color', colour('palette:black:50')),
    ),
  ],

  openProductRecord: [
    withId(
      'func_95QVJSJ8PfVfUYh3y4BEnE',
      modify(product.name, 'text', input('Data', 'DESCRIPCION')),
      'DESCRIPCION',
    ),
    withId(
      'func_3J18HiF8or3U8DzEkYQumX',
      push(pages.product, { Data: input('Data'), ProductoID: input('Data', 'objectID') }),
    ),
  ],
};

type Handler = readonly [id: string, control: string, value?: Value, customName?: string];

/** Creates steps that each set one property of one control. */
const write = (property: ControlProperty, handlers: readonly Handler[]): Steps =>
  handlers.map(([id, target, value, customName]) =>
    withId(id, modify(target, property, value), customName),
  );

const texts = write('text', [
  ['func_cgbRyDu9dXDTAkkiAah6n3', archive.currentSearchB, 'Busqueda...', 'Busqueda...'],
  ['func_5vgZbXyLcrUYiy7vLAtQh6', phoneCode.hint, '¿Todavía no recibe su verificación?'],
  ['func_7KP3i1Td2R9LL5rAXhLfbh', signUpCode.hint, '¿Todavía no recibe su verificación?'],
  ['func_ivmsdQMu7nCvMzA5DowbgZ', search.category, item('Nombre')],
  ['func_sWqQ519uvVayMXNcEKur76', search.category, item('Nombre')],
  [
    'func_2cuUpHDv973JNnKaAjhPt8',
    archive.currentSearchC,
    item('Nombre'),
    'cambiar nombre categoria',
  ],
  ['func_v25iwggJmD9ponu7CycyAW', homeSection2.title, out('func_vWuuNRU11cRaPr2nRHtBEx', 'Nombre')],
]);

const cartLine = 'func_jVXWKuSfxoBAjVz8x2UWtJ';
const values: Steps = [
  ...write('value', [
    ['func_szVqkBqc5jpe5yYsU1chrn', archive.searchFieldB, '', 'empty search field'],
    ['func_1RYq19iDZwW5E6QFxf3zBj', archive.changeB, '', 'borrar feria'],
    ['func_fPsm3BGtGqwnfKemf6hAG6', archive.changeC, '', 'borrar feria'],
    ['func_mt2BAuL5CWPV8AWzX9GfXt', product.weight, '500'],
    ['func_eYiNDu3FXmms4qGPpe5fUn', product.weight, out(cartLine, 'CantidadGRPZ')],
    ['func_mbTPfBrAAwY9vkDbjCxdZw', product.weight, out('func_674Zz8Kn5DeWX3WBru28VS')],
    ['func_nEXzdBdt2KDL1WGYrYFHvX', archive.pickupB, false],
    ['func_p4HMVsD6q8uXKkxE72tgtk', archive.pickupC, false, 'switch false'],
    ['func_scskPghLMdwbTphtuqsmD7', checkout.pickup, false],
  ]),
  disabled(withId('76TF6miyUfo74JLNE3CH7i', modify(search.field, 'value', ''))),
];

const hidden = write('isHidden', [
  ['func_7HqafKxdx9xY2AXc3fZ8nx', archive.addressBox, true, 'hideDireccion'],
  ['func_gGUBkrMEpaUAsZ8BgZbv9C', archive.addressBox, false, 'showDireccion'],
  ['func_2e41fc6NRBSwkRc5UdR6W5', deliveryLocation.confirmBox, true],
]);

const noHits = (empty: boolean, [test, whenEmpty, otherwise]: readonly [string, string, string]) =>
  compute(
    withId(
      test,
      ifEmpty(
        out('func_x8Ajy797pUFPSm442bu6uT', 'result.hits'),
        [withId(whenEmpty, returnValue(!empty))],
        [withId(otherwise, returnValue(empty))],
      ),
    ),
  );

/** Steps that show either the results of a search or the notice that there are none. */
const byHits: Steps = [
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

const callers: Steps = [
  withId('func_8iDr8TZgYD6NgRDouSr2DW', callHide(controls.cart.totals)),
  withId('41bK2Bb72L3vK5bKUzwp6h', callShow(controls.cart.totals)),
  withId('func_du157wFz9Xk4CLCLuCZiJy', callShow(controls.cart.totals)),
  withId(
    '3CQmwccKWn7Wf8wiXsK8ok',
    callHide(addressForm.selectLocation),
    'Hide seleccionar ubicacion',
  ),
];

export const kept: Steps = [
  ...texts,
  withId('func_5V45423WdWJfhfp9awT5U8', modify(self, 'text', out('func_o4zecSu5PzcQJh28hadwPn'))),
  ...values,
  ...hidden,
  withId('func_geiFF5KDxvQ5SUQLMRgVgB', hide()),
  withId('func_jbyxYqCEV3TNCN6jdZBoSN', show()),
  ...write('focus', [
    ['func_7u1hg4CoEDiFgxVB8rpPDw', archive.searchFieldB, true, 'focus search field'],
  ]),
  ...callers,
  ...byHits,
];
