import { addressOf, buildSettings } from '@/shell/buildSettings';

import { answer, app, as, call, given, input, last, now, out, result, type Steps } from '../author';
import { arithmetic, concat } from '../kinds';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { ifEmpty, runScript, set, when } from '../steps';

import { inputProduct } from './branchColumns';
import { CLUB_BONUS, findOffer } from './offers.script';

const ribbonAddress = (name: string) =>
  `${addressOf(buildSettings.pictures.base)}/cinta-${name}.png`;

/** The two answers of each run: first the price to pay, then the offer or the regular price. */
const prices = (unicoId: string, id: string, name: 'onPrice' | 'onEmpty', told: string): Steps => [
  given(unicoId, answer('onUnico', result('toPay'))),
  given(id, answer(name, result(told))),
];

export const bodies: Bodies = {
  branchColumn: [
    concat({ value1: input('Atributo'), value2: '_', value3: app('sucursal') }),
    answer('onConcatenado', last()),
  ],

  // a product is for sale if the branch has it in stock and has set a price
  checkStock: [
    ifEmpty(input('SEC_LENGTH'), [given('4zourownSFptoU3TeQdxgK', set('SEC_LENGTH', '0'))]),
    given(
      'func_2SxGvFqGHRwKJCyeRs3o9Y',
      concat({ value1: 'Data.', value2: app('selectores', 'EXISTENCIA') }),
      'Data.sectores[EXISTENCIA]',
    ),
    as('price', concat({ value1: 'Data.', value2: app('selectores', 'PRECIO') })),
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
            given('av3YYsYG7iPGMCvnvcye1A', answer('onExistencia')),
            given('func_d6JHEqdoaaACcgeFc356F6', answer('onOcultar', false)),
          ],
          [
            given(
              'jqKTCCN9ndso1HmQ8G7waX',
              arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' }),
            ),
            given('d9wQFnbi7b2y8FwKkEqrkm', answer('onSinStock', last())),
            answer('onOcultar', true),
          ],
        ),
      ],
      [
        given(
          'func_3j7HeoQsZfrP175kZ6P8tN',
          arithmetic({ a: input('SEC_LENGTH'), b: 1, operator: '+' }),
          'sec_length + 1',
        ),
        given(
          'func_AmJXRt6w6AQRcni5hbLCQ',
          answer('onSinStock', out('func_3j7HeoQsZfrP175kZ6P8tN')),
        ),
        answer('onOcultar', true),
      ],
    ),
  ],

  offerPrice: [
    given(
      'vN7MzCfAHRRNBrVxqWebuX',
      runCode(
        findOffer,
        { product: input('Producto'), columns: app('selectores'), now },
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
        selector: app('selectores', 'TIPOOFERTA'),
        producto: input('producto'),
        ribbonSV: ribbonAddress(CLUB_BONUS),
        ribbon: ribbonAddress('101'),
      },
    ),
    answer('onRibbon', last()),
  ],

  // strikes the regular price through, unless the shopper pays it
  priceDecoration: [
    call(
      processes.offerPrice,
      { Producto: input('producto', 'Data') },
      {
        onEmpty: [answer('onDone', 'none')],
        onPrice: [
          when(
            inputProduct('producto', 'Data').inBranch('TIPOOFERTA'),
            '==',
            CLUB_BONUS,
            [answer('onDone', 'none')],
            [answer('onDone', 'line-through')],
          ),
        ],
      },
    ),
  ],
};
