import {
  colour,
  control,
  custom,
  disabled,
  given,
  input,
  item,
  object,
  out,
  run,
  self,
  call,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { hide, modify, push, show } from '../steps';

import { write } from './propertyWrites';

/** Changes of single controls, under the ids that others know them by. */

const {
  addressForm,
  archive,
  chat,
  checkout,
  confirmation,
  deliveryLocation,
  home,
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
  ['func_kKJHuY69qbVsewgQG1rYrY', search.current, 'Busqueda...', 'Busqueda...'],
  ['func_5vgZbXyLcrUYiy7vLAtQh6', phoneCode.hint, '¿Todavía no recibe su verificación?'],
  ['func_7KP3i1Td2R9LL5rAXhLfbh', signUpCode.hint, '¿Todavía no recibe su verificación?'],
  ['func_nx8rmysCJZWmJZGV3synqC', search.category, 'Por todas las categorias', 'CATEGORIA'],
  ['func_ivmsdQMu7nCvMzA5DowbgZ', search.category, item('Nombre')],
  ['func_sWqQ519uvVayMXNcEKur76', search.category, item('Nombre')],
  [
    'func_2cuUpHDv973JNnKaAjhPt8',
    archive.currentSearchC,
    item('Nombre'),
    'cambiar nombre categoria',
  ],
  [
    'func_m2d6YUUXD9gfuTiktnhHQ7',
    home.branchName,
    custom('sucursal nombre'),
    'Cambiar nombre sucursal',
  ],
  ['func_g4SDEe5roci3C3fv2GeGyS', home.address, custom('direccion')],
  ['func_2reLinnRDFsW8y2mhdoR1N', confirmation.address, input('direccion'), 'direccion entrega'],
]);

/** What steps of the same run made before. */
const results = write('text', [
  ['func_2J6QDSJBWjtvaSGoLMME57', product.linePrice, out('func_xoVspj1vXosvwWP1sj5iCZ')],
  ['func_qtxqUWtT7g3B9DXe6SJhd', product.linePrice, out('func_wYsMkTGjCazQPWxRgk7rq9')],
  ['func_mUWhgf2s9Xt3Jwm6PN5Pmm', product.piecePrice, out('func_xoVspj1vXosvwWP1sj5iCZ')],
  ['func_suvvVuCLiwYKwEjZvQQ87j', checkout.subtotal, out('func_xdvAro2JzE6GjdjMf3o1g8')],
  ['func_8zwZw8JWKFCCKRT2g3X1mP', checkout.sheetSubtotal, out('func_xdvAro2JzE6GjdjMf3o1g8')],
  ['func_mjdjyPPioZUDqqqQi2tuCo', checkout.total, out('func_vMcCAkb3yEHod5bVE79Fim')],
  ['func_ka7z9FGk3zawYnA1wQCHgC', checkout.sheetTotal, out('func_vMcCAkb3yEHod5bVE79Fim')],
  ['func_4nLjjHJufvJxxb3ZTUwCP6', confirmation.deliveryTime, out('func_xyC37uchGoJcaqDX25JEfg')],
  ['func_tGyEKsRjZrVrb8pDTTcwXk', product.pieces, out('func_dkkpsdi1isNRiAxNuwamjU')],
  ['func_v25iwggJmD9ponu7CycyAW', homeSection2.title, out('func_vWuuNRU11cRaPr2nRHtBEx', 'Nombre')],
]);

/** Offer labels of list items, which write into themselves. */
const ownTexts: Steps = [
  ['func_5V45423WdWJfhfp9awT5U8', 'func_o4zecSu5PzcQJh28hadwPn'],
  ['func_qMk7p3Nu9nb3NvACFboHhE', 'func_6T4bbXRUNS9CZEd31cLxYP'],
  ['func_u6VHSEUdHfpLBRYA4fiP1G', 'func_s142PUch9EYbBrTbxTctdF'],
].map(([id = '', source = '']) => given(id, modify(self, 'text', out(source))));

const cartLine = 'func_jVXWKuSfxoBAjVz8x2UWtJ';
const values: Steps = [
  ...write('value', [
    ['func_igL6dEuGipL9zNaw6p92ZV', search.field, ''],
    ['func_szVqkBqc5jpe5yYsU1chrn', archive.searchFieldB, '', 'empty search field'],
    ['func_h8pYLCRHdtBEi1xKCjtmL5', confirmation.change, '', 'borrar feria'],
    ['func_1RYq19iDZwW5E6QFxf3zBj', archive.changeB, '', 'borrar feria'],
    ['func_fPsm3BGtGqwnfKemf6hAG6', archive.changeC, '', 'borrar feria'],
    ['func_rrJMMRM58DXVC8Gg67VRuY', product.comment, '', 'comentario'],
    ['func_jhgbQtVPrCt4dkDeLgWQbr', chat.field, ''],
    ['func_6vhhQoqngdiUnHfh38PToR', product.weight, '500'],
    ['func_mt2BAuL5CWPV8AWzX9GfXt', product.weight, '500'],
    ['func_uxZ2L1wKc7VNvyKvEgpkA8', product.unit, 'GR'],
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
  ['func_7gB7h2oLbwCkR5iPN3G3aP', search.clear, true, 'hide cancel'],
  ['func_fALa5JsaE7rbfNSLnJt8KJ', search.clear, false, 'show cancel'],
  ['func_sm61whLoFiV5TdToMEhEmZ', search.header, true, 'Resultado true'],
  ['func_hBPiwtLwMPEJADmUJVR8co', search.header, false, 'Resukltado False'],
  ['func_anH9V2kizsAQq4fQ7ezEA4', product.pieceBox, true],
  ['func_uAGUTjXozyiQtJU6RV4sNf', product.pieceBox, false],
  ['func_kjYWRda26Q6FDaEPu1CUUK', search.loadMore, true],
  ['func_pNqmrJsnVe6qBVMBVpW8pJ', search.loadMore, false],
  ['func_6e9QJDkNN8FY8A79xJnFnT', product.weightBox, true],
  ['func_2e41fc6NRBSwkRc5UdR6W5', deliveryLocation.confirmBox, true],
  ['func_sadLX8VMH41N2sfCVKfRah', search.results, true, 'LISTA'],
  ['func_uMYocX31x5xte7FBGmwJXj', search.empty, false, 'EMPTY'],
]);

const chosen = colour('palette:primary:500');
const other = colour('palette:secondary:100');

const tabs = write('style.background', [
  ['func_p91yc6kfDtbPSRoogBmti6', product.byWeight, chosen],
  ['func_rBT3NYcLFjDM9k8PNcDXAH', product.byPiece, chosen],
  ['func_ekrp6kNqWwSiv6zFTw8WDz', product.byWeight, other],
  ['func_s7RPoeCtzTFKFdocKCwsWJ', product.byPiece, other],
]);

/** Values that the texts above read. */
const sources: Steps = [
  given(
    'func_xoVspj1vXosvwWP1sj5iCZ',
    call(
      processes.toMoney,
      { Cantidad: input('PRECIO_PIEZA') },
      { onMoneda: [run('func_2J6QDSJBWjtvaSGoLMME57'), run('func_mUWhgf2s9Xt3Jwm6PN5Pmm')] },
    ),
  ),
  given(
    'func_wYsMkTGjCazQPWxRgk7rq9',
    call(
      processes.toMoney,
      { Cantidad: input('Total') },
      { onMoneda: [run('func_qtxqUWtT7g3B9DXe6SJhd'), run('func_tGyEKsRjZrVrb8pDTTcwXk')] },
    ),
  ),
  given(
    'tzXmVtDSw1egZz1gpXHt4b',
    call(
      processes.priceDecoration,
      { producto: object({ Data: input('Producto') }) },
      { onDone: [run('func_t5ZgJdD6JcAdRe9eVY6mtD')] },
    ),
  ),
];

const callers: Steps = [
  ['func_49m9HCmPycoVrhM1XruzBQ', controls.cart.totals],
  ['func_8iDr8TZgYD6NgRDouSr2DW', controls.cart.totals],
  ['Ei1W7G249tSToEtpvJMGV', confirmation.totals],
  ['func_nodVjsUXd5v1CVnDnA2PG9', search.clear],
  ['func_p9qktfiTSFHbjpLXHtmcM4', search.clear],
  ['3CQmwccKWn7Wf8wiXsK8ok', addressForm.selectLocation, 'Hide seleccionar ubicacion'],
].map(([id = '', target = '', customName]) =>
  given(id, call(processes.showControl, { Control: control(target), isHidden: true }), customName),
);

export const handlers: Steps = [
  ...texts,
  ...results,
  ...ownTexts,
  ...values,
  ...hidden,
  given('func_geiFF5KDxvQ5SUQLMRgVgB', hide()),
  given('func_jbyxYqCEV3TNCN6jdZBoSN', show()),
  ...tabs,
  ...write('focus', [
    ['func_7u1hg4CoEDiFgxVB8rpPDw', archive.searchFieldB, true, 'focus search field'],
    ['func_iKaxdXEGiCsCkfYYcdvZTw', search.field, true, 'focus search field'],
  ]),
  given(
    'func_t5ZgJdD6JcAdRe9eVY6mtD',
    modify(home.lastViewedPrice, 'style.textDecoration', out('tzXmVtDSw1egZz1gpXHt4b')),
  ),
  ...sources,
  ...callers,
];
