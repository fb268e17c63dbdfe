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

/** The two answers of each run: first the price to pay, then the offer or the regular price. */
const prices = (unicoId: string, id: string, name: 'onPrice' | 'onEmpty', told: string): Steps => [
  withId(unicoId, runCallback('onUnico', result('toPay'))),
  withId(id, runCallback(name, result(told))),
];

export const bodies: Bodies = {
  branchColumn: [
    concat({ value1: input('Atributo'), value2: '_', value3: appValue('sucursal') }),
    runCallback('onConcatenado', last()),
  ],

  // a product is for sale if the branch has it in stock and has set a price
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
      [
        when(
          input('Producto', out('price')),
          '>',
          '0',
          [
            withId('av3YYsYG7iPGMCvnvcye1A', runCallback('onExistencia')),
            withId('func_d6JHEqdoaaACcgeFc356F6', runCallback('onOcultar', false)),
          ],
          [
            withId(
              'jqKTCCN9ndso1HmQ8G7waX',
              arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' }),
            ),
            withId('d9wQFnbi7b2y8FwKkEqrkm', runCallback('onSinStock', last())),
            runCallback('onOcultar', true),
          ],
        ),
      ],
      [
        withId(
          'func_3j7HeoQsZfrP175kZ6P8tN',
          arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' }),
          'sec_length + 1',
        ),
        withId(
          'func_AmJXRt6w6AQRcni5hbLCQ',
          runCallback('onSinStock', out('func_3j7HeoQsZfrP175kZ6P8tN')),
        ),
        runCallback('onOcultar', true),
      ],
    ),
  ],

  offerPrice: [
    withId(
      'vN7MzCfAHRRNBrVxqWebuX',
      runCode(
        findOffer,
        { product: input('Producto'), columns: appValue('selectores'), now },
        {
          none: prices(
            'func_iSs3HkoqAXbKyhYQamr4NW',
            'func_bNjG6GrbWn4Biaymor7vmw',
            'onEmpty',
            'price',
          ),
          offer: prices(
            'func_qz174Ws1nsT47kZUHMUeCi',
            'func_4AnaTypJyjNxUebcLTVwTS',
            'onPrice',
            'offer',
          ),
          bonus: prices(
            'func_uXrS5MtcF2hX1QUZ3HgmBk',
            'func_cWJCdtdzJQu7JvWjmTCzBP',
            'onPrice',
            'offer',
          ),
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

  // strikes the regular price through, unless the shopper pays it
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
