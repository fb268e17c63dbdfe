import { arithmetic, setDataLocal } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  compute,
  control,
  input,
  last,
  returnValue,
  template,
  update,
  withId,
  type Value,
} from '../dsl';
import {
  back,
  closeLoader,
  endWithToast,
  ifEmpty,
  inOrder,
  openLoader,
  toast,
  when,
  type Stage,
} from '../steps';

import type { Line } from './line';
import { CART, lineKey } from './quantity';
import { roundToCents } from './subtotal';

const { product } = controls;

export const addToCart = inOrder(
  [isSold(input('Stock')), isSold(input('Total'))],
  [
    openLoader(),
    setDataLocal(
      { updates: update([[CART, lineKey]], lineOfPage()) },
      {
        successProcess: [back(), endWithToast('Agregado al carrito')],
        errorProcess: [closeLoader()],
      },
    ),
  ],
);

/**
 * Stops with a message if the amount is not above 0. `addToCart` uses this for the stock, and then
 * for the total. With less than 500 g in stock, the page selects no weight, so the total is empty.
 */
function isSold(amount: Value): Stage {
  return (then) => [when(amount, '>', '0', then, [toast('Sin stock')])];
}

function lineOfPage(): Record<keyof Line, Value> {
  const comment = control(product.comment, 'value');
  return {
    Codigo: input('Data', 'CODIGO'),
    Nombre: input('Data', 'DESCRIPCION'),
    Imagen: input('Data', 'URLS256'),
    CATEGORIAAPP: input('Data', 'CATEGORIAAPP'),
    Unidad: input('Unidad'),
    GuardoPZ: input('GuardoPZ'),
    CantidadGRPZ: input('Cantidad'),
    Cantidad: compute(
      when(input('Unidad'), '==', 'KG', [weightText()], [returnValue(input('Cantidad'))]),
    ),
    Total: compute(roundToCents(input('Total')), returnValue(last())),
    EXISTENCIA: input('Stock'),
    Comentarios: compute(ifEmpty(comment, [returnValue()], [returnValue(comment)])),
  };
}

function weightText() {
  return withId(
    'func_9PzxwbQiz3Mospa3jCgwhb',
    when(
      input('Cantidad'),
      '>',
      '999',
      [
        arithmetic({ a: input('Cantidad'), b: 1000, operator: '/' }),
        returnValue(template('${kilos}KG', { kilos: last() })),
      ],
      [returnValue(template('${grams}GR', { grams: input('Cantidad') }))],
    ),
  );
}
