import { buildSettings } from '@/shell/buildSettings';

import {
  as,
  call,
  compute,
  custom,
  give,
  input,
  item,
  labelled,
  object,
  out,
  result,
  type Steps,
  type Value,
} from '../author';
import type { Line } from '../cart/line';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import { closeLoader, ifEmpty, modify, openLoader, push, tell, toast, when } from '../steps';

import { itemProduct } from './branchColumns';

const { product } = controls;

/** Cart lines take picture and name from the product's page, so these are right before it opens. */
export const showOnProductPage = (record: 'Data' | 'productos'): Steps => [
  modify(product.picture, 'src', input(record, 'URLS256')),
  modify(product.name, 'text', input(record, 'DESCRIPCION')),
  modify(product.category, 'text', input(record, 'CATEGORIA')),
];

/** The cart keeps its lines by this: products that the index has not numbered go by their codes. */
const productId = compute(
  ifEmpty(input('objectID'), [give(input('productos', 'CODIGO'))], [give(input('objectID'))]),
);
const openedProduct = { Data: input('productos'), ProductoID: productId };

export const bodies: Bodies = {
  openProduct: [
    ...showOnProductPage('productos'),
    labelled(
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

/** The press on an item of a list that the product index filled. */
export const openItem = call(processes.openProduct, {
  desdeCodigoBarras: false,
  objectID: itemProduct.at('objectID'),
  productos: itemProduct.record,
});

export const NOT_FOUND = 'Producto no encontrado';
/** Nobody knows whether the index has the product. */
export const NO_ANSWER = {
  title: 'No pudimos buscar el producto',
  subtitle: 'Revisa tu conexión a internet',
};
/** All other errors are the index's own, as when it is asked too often. */
export const tellNotFound = (status: Value) =>
  when(status, '==', 404, [tell(NOT_FOUND)], [tell(NO_ANSWER.title, NO_ANSWER.subtitle)]);

/** A record without its product's code is no reason to look at the connection. */
const withCode = (code: Value, then: Steps): Steps => [
  ifEmpty(code, [tell(NOT_FOUND)], [openLoader(), ...then]),
];

/**
 * Opens a product that a list remembers, with the prices of now, if the branch sells it. `quantity`
 * is that of a cart line, in grams or pieces.
 */
export const openByCode = (code: Value, quantity?: Value) =>
  withCode(code, [
    as(
      'found',
      algolia.getObject(
        { indexName: buildSettings.productIndex, objectID: code },
        {
          success: [
            call(
              processes.checkStock,
              { Producto: object({ Data: out('found', 'data') }) },
              {
                onExistencia: [
                  call(processes.openProduct, {
                    objectID: code,
                    productos: out('found', 'data'),
                    CantidadInicio: quantity,
                  }),
                  closeLoader(),
                ],
                onSinStock: [closeLoader(), toast('Sin stock', 'long')],
              },
            ),
          ],
          error: [tellNotFound(out('found', 'status'))],
        },
      ),
    ),
  ]);

const line = (member: keyof Line) => item(member);

/** Opens the product of an order's line as the member's branch sells it now. */
export const openOrderLine = withCode(line('Codigo'), [
  algolia.getObject(
    { indexName: custom('sucursal'), objectID: line('Codigo') },
    {
      success: [
        push(pages.product, {
          Data: result('data'),
          ProductoID: line('Codigo'),
          CantidadInicio: line('CantidadGRPZ'),
        }),
        closeLoader(),
      ],
      error: [tellNotFound(result('status'))],
    },
  ),
]);
