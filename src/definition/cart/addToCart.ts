import {
  compute,
  control,
  give,
  given,
  input,
  last,
  template,
  update,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { arithmetic, setDataLocal } from '../kinds';
import {
  back,
  closeLoader,
  ifEmpty,
  inOrder,
  openLoader,
  tellBriefly,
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
        successProcess: [back(), tellBriefly('Agregado al carrito')],
        errorProcess: [closeLoader()],
      },
    ),
  ],
);

/** Checks the stock or the total, which is missing if there is too little in stock to weigh. */
function isSold(amount: Value): Stage {
  return (then) => [when(amount, '>', '0', then, [toast('Sin stock')])];
}

function lineOfPage(): Record<keyof Line, Value> {
  const comment = control(product.comment, 'value');
  return {
    Codigo: input('Data', 'CODIGO'),
    Nombre: control(product.name, 'text'),
    Imagen: control(product.picture, 'src'),
    CATEGORIAAPP: input('Data', 'CATEGORIAAPP'),
    Unidad: input('Unidad'),
    GuardoPZ: input('GuardoPZ'),
    CantidadGRPZ: input('Cantidad'),
    Cantidad: compute(when(input('Unidad'), '==', 'KG', [weightText()], [give(input('Cantidad'))])),
    Total: compute(roundToCents(input('Total')), give(last())),
    EXISTENCIA: input('Stock'),
    Comentarios: compute(ifEmpty(comment, [give()], [give(comment)])),
  };
}

function weightText() {
  return given(
    'func_9PzxwbQiz3Mospa3jCgwhb',
    when(
      input('Cantidad'),
      '>',
      '999',
      [
        arithmetic({ a: input('Cantidad'), b: 1000, operator: '/' }),
        give(template('${kilos}KG', { kilos: last() })),
      ],
      [give(template('${grams}GR', { grams: input('Cantidad') }))],
    ),
  );
}
