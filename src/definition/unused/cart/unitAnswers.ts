import { arithmetic, globalFormatter } from '../../builtInFunctions';
import { controls } from '../../controlIds';
import { appValue, input, last, returnValue, runCallback, withId, type Steps } from '../../dsl';
import type { Bodies } from '../../processes';
import { modify, when } from '../../steps';

const branchPrice = input('Data', appValue('selectores', 'PRECIO_PIEZA'));

export const kept: Steps = [
  withId(
    'func_cthssqSQxzpNE7oj3ErFDf',
    when(branchPrice, '>', '0', [returnValue(branchPrice)], [returnValue('0')]),
    'tiene p<<z',
  ),
];

/**
 * Processes for quantities and prices. This app does not call them, but their ids are known outside
 * this project.
 */
export const bodies: Bodies = {
  piecePrice: [
    when(
      branchPrice,
      '>',
      '0',
      [runCallback('onPrice', branchPrice)],
      [runCallback('onPrice', '0')],
    ),
  ],

  clearQuantity: [
    when(
      input('CantidadUnidad'),
      '>',
      '1',
      [modify(controls.product.pieces, 'text', '1'), runCallback('onNext', '500')],
      [runCallback('onNext', input('Cantidad'))],
    ),
  ],

  quantityUnit: [
    when(
      input('Unidad'),
      '==',
      'KG',
      [
        when(
          input('Cantidad'),
          '>',
          '999',
          [runCallback('onUnidad', 'KG')],
          [runCallback('onUnidad', 'GR')],
        ),
      ],
      [runCallback('onUnidad', input('Unidad'))],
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
