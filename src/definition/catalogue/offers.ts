import { addressOf, buildSettings } from '@/shell/buildSettings';

import { arithmetic, concat } from '../builtInFunctions';
import {
  appValue,
  as,
  call,
  input,
  last,
  now,
  out,
  result,
  runCallback,
  withId,
  type Steps,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { ifEmpty, runScript, set, when } from '../steps';

import { inputProduct } from './branchColumns';
import { CLUB_BONUS, findOffer } from './offers.script';

const ribbonAddress = (name: string) =>
  `${addressOf(buildSettings.pictures.base)}/cinta-${name}.png`;

const givePriceToPay = (id: string) => withId(id, runCallback('onUnico', result('toPay')));
const giveOffer = (id: string) => withId(id, runCallback('onPrice', result('offer')));

const forSale: Steps = [
  withId('av3YYsYG7iPGMCvnvcye1A', runCallback('onExistencia')),
  withId('func_d6JHEqdoaaACcgeFc356F6', runCallback('onOcultar', false)),
];
const withoutPrice: Steps = [
  withId('jqKTCCN9ndso1HmQ8G7waX', arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' })),
  withId('d9wQFnbi7b2y8FwKkEqrkm', runCallback('onSinStock', last())),
  runCallback('onOcultar', true),
];
const soldOut: Steps = [
  withId(
    'func_3j7HeoQsZfrP175kZ6P8tN',
    arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' }),
    'sec_length + 1',
  ),
  withId('func_AmJXRt6w6AQRcni5hbLCQ', runCallback('onSinStock', last())),
  runCallback('onOcultar', true),
];

export const bodies: Bodies = {
  branchColumn: [
    concat({ value1: input('Atributo'), value2: '_', value3: appValue('sucursal') }),
    runCallback('onConcatenado', last()),
  ],

  // a product is for sale if the branch has it in stock and has set a price; `SEC_LENGTH` counts
  // the products of a list that are not for sale
  checkStock: [
    ifEmpty(input('SEC_LENGTH'), [withId('4zourownSFptoU3TeQdxgK', set('SEC_LENGTH', '0'))]),
    withId(
      'func_2SxGvFqGHRwKJCyeRs3o9Y',
      concat({ value1: 'Data.', value2: appValue('selectores', 'EXISTENCIA') }),
      'Data.sectores[EXISTENCIA]',
    ),
    as('price', concat({ value1: 'Data.', value2: appValue('selectores', 'PRECIO') })),
    when(
      input('Producto', out('func_2SxGvFqGHRwKJCyeRs3o9Y')),
      '>',
      '0',
      [when(input('Producto', out('price')), '>', '0', forSale, withoutPrice)],
      soldOut,
    ),
  ],

  offerPrice: [
    withId(
      'vN7MzCfAHRRNBrVxqWebuX',
      runCode(
        findOffer,
        { product: input('Producto'), columns: appValue('selectores'), now },
        {
          none: [
            givePriceToPay('func_iSs3HkoqAXbKyhYQamr4NW'),
            withId('func_bNjG6GrbWn4Biaymor7vmw', runCallback('onEmpty', result('price'))),
          ],
          offer: [
            givePriceToPay('func_qz174Ws1nsT47kZUHMUeCi'),
            giveOffer('func_4AnaTypJyjNxUebcLTVwTS'),
          ],
          bonus: [
            givePriceToPay('func_uXrS5MtcF2hX1QUZ3HgmBk'),
            giveOffer('func_cWJCdtdzJQu7JvWjmTCzBP'),
          ],
        },
      ),
    ),
  ],

  ribbon: [
    runScript(
      `return (args.producto || {})[args.selector] === ${CLUB_BONUS} ? args.ribbonSV : args.ribbon;`,
      {
        selector: appValue('selectores', 'TIPOOFERTA'),
        producto: input('producto'),
        ribbonSV: ribbonAddress(CLUB_BONUS),
        ribbon: ribbonAddress('101'),
      },
    ),
    runCallback('onRibbon', last()),
  ],

  // returns the decoration of the regular price: struck through, unless the shopper pays it
  priceDecoration: [
    call(
      processes.offerPrice,
      { Producto: input('producto', 'Data') },
      {
        onEmpty: [runCallback('onDone', 'none')],
        onPrice: [
          when(
            inputProduct('producto', 'Data').inBranch('TIPOOFERTA'),
            '==',
            CLUB_BONUS,
            [runCallback('onDone', 'none')],
            [runCallback('onDone', 'line-through')],
          ),
        ],
      },
    ),
  ],
};
