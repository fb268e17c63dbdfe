import { answer, app, input, now, result, type Steps } from '../../author';
import { inputProduct } from '../../catalogue/branchColumns';
import type { Bodies } from '../../processes';
import { runScript, when } from '../../steps';

const asked = inputProduct('Producto');
const withoutOffer: Steps = [
  answer('onUnico', asked.inBranch('PRECIO')),
  answer('onEmpty', asked.inBranch('PRECIO')),
];

export const bodies: Bodies = {
  // answers the same question as `offerPrice`, but in single steps instead of a script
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
                answer('onUnico', asked.inBranch('PRECIOOFERTA')),
                answer('onPrice', asked.inBranch('PRECIOOFERTA')),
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
      { selector: app('selectores', 'TIPOOFERTA'), producto: input('producto') },
      {
        onBonificacion: [answer('onBonificacion', 'none')],
        else: [answer('onBonificacion', 'line-through')],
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
        conBonificacion: [answer('onDone', result()), answer('onSeccion', result())],
        sinBonificacion: [answer('onDone', input('precio')), answer('onSeccion', result())],
      },
    ),
  ],
};
