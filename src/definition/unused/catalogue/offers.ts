import { inputProduct } from '../../catalogue/branchColumns';
import { appValue, input, now, result, runCallback, type Steps } from '../../dsl';
import type { Bodies } from '../../processes';
import { runScript, when } from '../../steps';

const asked = inputProduct('Producto');
const withoutOffer: Steps = [
  runCallback('onUnico', asked.inBranch('PRECIO')),
  runCallback('onEmpty', asked.inBranch('PRECIO')),
];

export const bodies: Bodies = {
  // computes the same as `offerPrice`, but in single steps instead of a script
  offerPriceByStep: [
    when(
      asked.inBranch('PRECIOOFERTA'),
      '>',
      '0',
      [
        when(
          now,
          '>=',
          asked.inBranch('INICIOOFERTA'),
          [
            when(
              now,
              '<=',
              asked.inBranch('FINOFERTA'),
              [
                runCallback('onUnico', asked.inBranch('PRECIOOFERTA')),
                runCallback('onPrice', asked.inBranch('PRECIOOFERTA')),
              ],
              withoutOffer,
            ),
          ],
          withoutOffer,
        ),
      ],
      withoutOffer,
    ),
  ],

  offerDecoration: [
    runScript(
      `corvane.fn.callCallback((args.producto || {})[args.selector] === 103 ? 'onBonificacion' : 'else');`,
      { selector: appValue('selectores', 'TIPOOFERTA'), producto: input('producto') },
      {
        onBonificacion: [runCallback('onBonificacion', 'none')],
        else: [runCallback('onBonificacion', 'line-through')],
      },
    ),
  ],

  bonusText: [
    runScript(
      `
const isBonus = args.tipoOferta == 103;
const text = args.precioBonificacion + ' de bonificación a tarjeta club';
corvane.fn.callCallback(isBonus ? 'conBonificacion' : 'sinBonificacion', isBonus ? text : undefined);`,
      {
        precioBonificacion: input('precio'),
        tipoOferta: inputProduct('producto').inBranch('TIPOOFERTA'),
      },
      {
        conBonificacion: [runCallback('onDone', result()), runCallback('onSeccion', result())],
        sinBonificacion: [
          runCallback('onDone', input('precio')),
          runCallback('onSeccion', result()),
        ],
      },
    ),
  ],
};
