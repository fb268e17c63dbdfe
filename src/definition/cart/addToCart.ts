import {
  compute,
  control,
  give,
  given,
  input,
  last,
  template,
  update,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { arithmetic, setDataLocal } from '../kinds';
import { back, closeLoader, ifEmpty, openLoader, toast, when } from '../steps';

import type { Line } from './line';
import { CART, lineKey } from './quantity';
import { roundToCents } from './subtotal';

const { product } = controls;

const weightText = given(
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
const shownQuantity = compute(
  when(input('Unidad'), '==', 'KG', [weightText], [give(input('Cantidad'))]),
);

const comment = control(product.comment, 'value');

const lineOfPage: Record<keyof Line, Value> = {
  Codigo: input('Data', 'CODIGO'),
  Nombre: control(product.name, 'text'),
  Imagen: control(product.picture, 'src'),
  CATEGORIAAPP: input('Data', 'CATEGORIAAPP'),
  Unidad: input('Unidad'),
  GuardoPZ: input('GuardoPZ'),
  CantidadGRPZ: input('Cantidad'),
  Cantidad: shownQuantity,
  Total: compute(roundToCents(input('Total')), give(last())),
  EXISTENCIA: input('Stock'),
  Comentarios: compute(ifEmpty(comment, [give()], [give(comment)])),
};

const noStock: Steps = [toast('Sin stock')];

export const addToCart: Steps = [
  when(
    input('Stock'),
    '>',
    '0',
    [
      when(
        input('Total'),
        '>',
        '0',
        [
          openLoader(),
          setDataLocal(
            { updates: update([[CART, lineKey]], lineOfPage) },
            {
              successProcess: [back(), closeLoader(), toast('Agregado al carrito')],
              errorProcess: [closeLoader()],
            },
          ),
        ],
        noStock,
      ),
    ],
    noStock,
  ),
];
