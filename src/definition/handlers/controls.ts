import { call, control, disabled, given, input, item, out, self, type Steps } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { hide, modify, push, show } from '../steps';

import { write } from './propertyWrites';

/** Changes of single controls, under the ids that others know them by. */

const {
  addressForm,
  archive,
  checkout,
  confirmation,
  deliveryLocation,
  homeSection2,
  phoneCode,
  product,
  search,
  signUpCode,
} = controls;

export const bodies: Bodies = {
  openProductRecord: [
    given(
      'func_95QVJSJ8PfVfUYh3y4BEnE',
      modify(product.name, 'text', input('Data', 'DESCRIPCION')),
      'DESCRIPCION',
    ),
    given(
      'func_3J18HiF8or3U8DzEkYQumX',
      push(pages.product, { Data: input('Data'), ProductoID: input('Data', 'objectID') }),
    ),
  ],
};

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
    ['func_h8pYLCRHdtBEi1xKCjtmL5', confirmation.change, '', 'borrar feria'],
    ['func_1RYq19iDZwW5E6QFxf3zBj', archive.changeB, '', 'borrar feria'],
    ['func_fPsm3BGtGqwnfKemf6hAG6', archive.changeC, '', 'borrar feria'],
    ['func_mt2BAuL5CWPV8AWzX9GfXt', product.weight, '500'],
    ['func_eYiNDu3FXmms4qGPpe5fUn', product.weight, out(cartLine, 'CantidadGRPZ')],
    ['func_mbTPfBrAAwY9vkDbjCxdZw', product.weight, out('func_674Zz8Kn5DeWX3WBru28VS')],
    ['func_nEXzdBdt2KDL1WGYrYFHvX', archive.pickupB, false],
    ['func_p4HMVsD6q8uXKkxE72tgtk', archive.pickupC, false, 'switch false'],
    ['func_scskPghLMdwbTphtuqsmD7', checkout.pickup, false],
  ]),
  disabled(given('76TF6miyUfo74JLNE3CH7i', modify(search.field, 'value', ''))),
];

const hidden = write('isHidden', [
  ['func_7HqafKxdx9xY2AXc3fZ8nx', archive.addressBox, true, 'hideDireccion'],
  ['func_gGUBkrMEpaUAsZ8BgZbv9C', archive.addressBox, false, 'showDireccion'],
  ['func_2e41fc6NRBSwkRc5UdR6W5', deliveryLocation.confirmBox, true],
]);

const callers: Steps = [
  ['func_8iDr8TZgYD6NgRDouSr2DW', controls.cart.totals],
  ['3CQmwccKWn7Wf8wiXsK8ok', addressForm.selectLocation, 'Hide seleccionar ubicacion'],
].map(([id = '', target = '', customName]) =>
  given(id, call(processes.showControl, { Control: control(target), isHidden: true }), customName),
);

/** Changes of controls that pages can run; those of the archive wait for their page. */
export const kept: Steps = [
  ...texts,
  given('func_5V45423WdWJfhfp9awT5U8', modify(self, 'text', out('func_o4zecSu5PzcQJh28hadwPn'))),
  ...values,
  ...hidden,
  given('func_geiFF5KDxvQ5SUQLMRgVgB', hide()),
  given('func_jbyxYqCEV3TNCN6jdZBoSN', show()),
  ...write('focus', [
    ['func_7u1hg4CoEDiFgxVB8rpPDw', archive.searchFieldB, true, 'focus search field'],
  ]),
  ...callers,
];
