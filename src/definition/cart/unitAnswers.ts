import { answer, app, give, given, input, type Steps } from '../author';
import { controls } from '../controlIds';
import type { Bodies } from '../processes';
import { modify, when } from '../steps';

const branchPrice = input('Data', app('selectores', 'PRECIO_PIEZA'));

export const handlers: Steps = [
  given(
    'func_cthssqSQxzpNE7oj3ErFDf',
    when(branchPrice, '>', '0', [give(branchPrice)], [give('0')]),
    'tiene p<<z',
  ),
];

/** Questions about pieces and units that no page of this app asks. */
export const bodies: Bodies = {
  piecePrice: [
    when(branchPrice, '>', '0', [answer('onPrice', branchPrice)], [answer('onPrice', '0')]),
  ],

  clearQuantity: [
    when(
      input('CantidadUnidad'),
      '>',
      '1',
      [modify(controls.product.pieces, 'text', '1'), answer('onNext', '500')],
      [answer('onNext', input('Cantidad'))],
    ),
  ],

  quantityUnit: [
    when(
      input('Unidad'),
      '==',
      'KG',
      [when(input('Cantidad'), '>', '999', [answer('onUnidad', 'KG')], [answer('onUnidad', 'GR')])],
      [answer('onUnidad', input('Unidad'))],
    ),
  ],
};
