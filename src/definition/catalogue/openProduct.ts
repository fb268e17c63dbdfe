import { buildSettings } from '@/shell/buildSettings';

import type { Line } from '../cart/line';
import { controls } from '../controlIds';
import {
  as,
  call,
  compute,
  input,
  item,
  memberData,
  object,
  out,
  result,
  returnValue,
  withCustomName,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import {
  closeLoader,
  endWithAlert,
  ifEmpty,
  modify,
  openLoader,
  push,
  toast,
  when,
} from '../steps';

import { itemProduct } from './branchColumns';

const { product } = controls;

/**
 * Shows picture, name and category on the product page. `openProduct` runs this before it opens the
 * page, because these controls may still show another product.
 */
export const showOnProductPage = (record: 'Data' | 'productos'): Steps => [
  modify(product.picture, 'src', input(record, 'URLS256')),
  modify(product.name, 'text', input(record, 'DESCRIPCION')),
  modify(product.category, 'text', input(record, 'CATEGORIA')),
];

/** The product's id in the cart: its id in the product index or, if it has none, its code. */
const productId = compute(
  ifEmpty(
    input('objectID'),
    [returnValue(input('productos', 'CODIGO'))],
    [returnValue(input('objectID'))],
  ),
);
const openedProduct = { Data: input('productos'), ProductoID: productId };

export const bodies: Bodies = {
  openProduct: [
    ...showOnProductPage('productos'),
    withCustomName(
      'viene desde código barras?',
      when(
        input('desdeCodigoBarras'),
        '==',
        true,
        [
          push(
            pages.product,
            {
              ...openedProduct,
              desdeCodigoBarras: input('desdeCodigoBarras'),
              viene_de_busqueda_de_barra: true,
            },
            { transition: 'SlideLeft', transitionSpeed: 'Fast' },
          ),
        ],
        [push(pages.product, { ...openedProduct, CantidadInicio: input('CantidadInicio') })],
      ),
    ),
  ],
};

/** Runs when a list item from the product index is pressed, such as a search result. */
export const openItem = call(processes.openProduct, {
  desdeCodigoBarras: false,
  objectID: itemProduct.at('objectID'),
  productos: itemProduct.record,
});

export const NOT_FOUND = 'Producto no encontrado';
/** The alert after a failed search, when the app does not know whether the product exists. */
export const NO_ANSWER = {
  title: 'No pudimos buscar el producto',
  subtitle: 'Revisa tu conexión a internet',
};
/** Only 404 means "not found"; any other error may be a rate limit or a lost connection. */
export const alertNotFound = (status: Value) =>
  when(
    status,
    '==',
    404,
    [endWithAlert(NOT_FOUND)],
    [endWithAlert(NO_ANSWER.title, NO_ANSWER.subtitle)],
  );

/** Shows "not found" if there is no code. A search without a code would show a connection error. */
const withCode = (code: Value, then: Steps): Steps => [
  ifEmpty(code, [endWithAlert(NOT_FOUND)], [openLoader(), ...then]),
];

/**
 * Opens a product by its code, with current prices, if the branch has it in stock. `quantity` is
 * how much of it the cart contains, in grams or pieces.
 */
export const openByCode = (code: Value, quantity?: Value) =>
  withCode(code, [
    as(
      'found',
      algolia.getObject(
        { indexName: buildSettings.productIndex, objectID: code },
        {
          success: [openIfInStock(code, quantity)],
          error: [alertNotFound(out('found', 'status'))],
        },
      ),
    ),
  ]);

function openIfInStock(code: Value, quantity?: Value) {
  const found = out('found', 'data');
  const open = call(processes.openProduct, {
    objectID: code,
    productos: found,
    CantidadInicio: quantity,
  });
  return call(
    processes.checkStock,
    { Producto: object({ Data: found }) },
    {
      onExistencia: [open, closeLoader()],
      onSinStock: [closeLoader(), toast('Sin stock', 'long')],
    },
  );
}

const line = (member: keyof Line) => item(member);

/** Opens the product of an order line, with the current data of the member's branch. */
export const openOrderLine = withCode(line('Codigo'), [
  algolia.getObject(
    { indexName: memberData('sucursal'), objectID: line('Codigo') },
    {
      success: [
        push(pages.product, {
          Data: result('data'),
          ProductoID: line('Codigo'),
          CantidadInicio: line('CantidadGRPZ'),
        }),
        closeLoader(),
      ],
      error: [alertNotFound(result('status'))],
    },
  ),
]);
