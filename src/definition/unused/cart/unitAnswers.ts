import { answer, app, give, given, input, last, type Steps } from '../../author';
import { controls } from '../../controlIds';
import { arithmetic, globalFormatter } from '../../kinds';
import type { Bodies } from '../../processes';
import { modify, when } from '../../steps';

const branchPrice = input('Data', app('selectores', 'PRECIO_PIEZA'));

export const kept: Steps = [
  given(
    'func_cthssqSQxzpNE7oj3ErFDf',
    when(branchPrice, '>', '0', [give(branchPrice)], [give('0')]),
    'tiene p<<z',
  ),
];

/** Processes for quantities and prices that no page of this app calls. */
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

  lineTotal: [
    arithmetic({ a: input('Precio'), b: input('Cantidad'), operator: '*' }),
    globalFormatter({
      originData: last(),
      originType: 'number',
      targetType: 'money',
      targetTypeDetail: 'MXN',
    }),
    modify(controls.product.linePrice, 'text', last()),
  ],
};
