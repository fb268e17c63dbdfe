import { concat, globalFormatter } from '../../builtInFunctions';
import { sectionProduct } from '../../catalogue/branchColumns';
import {
  appValue,
  call,
  input,
  item,
  last,
  out,
  returnValue,
  run,
  self,
  template,
  withId,
  type Steps,
} from '../../dsl';
import { processes } from '../../processes';
import { buildText, ifEmpty, modify, when } from '../../steps';

const stock: Steps = [
  withId(
    'func_gN8TvswxeGB6VjtJ3KwD12',
    when(
      item(out('func_qXwhS6PTMPFQMgSdzy6hqt')),
      '>',
      '0',
      [withId('func_9eNWjEyyaqqZ2kxv8EytKn', returnValue(true))],
      [withId('3ELwew4afAhrjdo4kFng7C', returnValue(false))],
    ),
  ),
  withId('func_hY9s13qiqaX3JG6zhukqQC', returnValue(item(out('func_i6bga1jw9dZWaFwJpU5sbW')))),
  withId('dN9Z7j7MN1RiRFiAhoLNta', returnValue(input('Data', appValue('selectores', 'PRECIO')))),
];

const NO_PRICE = 'Sin precio';

const singlePrices: Steps = [
  withId(
    'func_b5FvfRYtWzPt84EkiuP1QR',
    ifEmpty(
      item('Precio'),
      [returnValue(NO_PRICE)],
      [
        globalFormatter({
          originData: item('Precio'),
          originType: 'number',
          targetType: 'money',
          targetTypeDetail: 'MXN',
        }),
        withId('func_vqRS8Tu3W4VZq828bFmMUC', returnValue(last())),
      ],
    ),
  ),
  withId(
    'func_Ep2ktAeD8kzeKaguCTndG',
    ifEmpty(
      item('Precio'),
      [withId('func_qwTSYyr8c8yEbVmp3xondb', returnValue(true))],
      [withId('func_ciPgWQiLxNdNBQgETCmQZh', returnValue(false))],
    ),
  ),
  withId(
    'func_DepKfgEZ3k8x6AEGrewad',
    ifEmpty(
      item('Precio'),
      [withId('func_wxXzzcovzHzEkh3fPrbJGJ', returnValue(true))],
      [withId('func_oPgTff8FR3ndNirEPUw137', returnValue(false))],
    ),
  ),
  ...(
    [
      ['func_6zi8a4ddrhaYWnMH4upoBS', 'func_7TdrTGAWyzL7tNkL7VNmXU'],
      ['func_d3vrsshUdMKo8SYbrZk7Et', 'func_931Nm8gkxTtLwmDZDBDwV'],
      ['func_qvi5WQoLmmYJRsJrcUCkkW', 'func_9N1ngYvoK5kx53p55gsCDi'],
      ['func_ugasZbXyiJTGSzYTPfau9z', 'func_v1kFqjdocifxYibof21Xds'],
    ] as const
  ).map(([id, price]) => withId(id, returnValue(out(price)))),
];

const labelled = (label: string, amount: string): Steps => [
  concat({ value1: label, value2: out(amount) }),
  modify(self, 'text', last()),
];

/** Steps that format the price of an offer and show it in the control that runs them. */
const offerLabels: Steps = [
  withId(
    'func_weCYzP5zJT7nJM9j33VKuM',
    call(
      processes.toMoney,
      { Cantidad: sectionProduct.inBranch('PRECIOOFERTA') },
      {
        onMoneda: [
          withId(
            'func_tD6AMgv1NwRQy5T9aLDuve',
            buildText(
              template('Data.${tipoOferta}', { tipoOferta: appValue('selectores', 'TIPOOFERTA') }),
            ),
          ),
          run('func_gbUjXHRDVKjj1Jkjr5ZuRu'),
        ],
      },
    ),
  ),
  withId(
    'func_gbUjXHRDVKjj1Jkjr5ZuRu',
    when(
      item(out('func_tD6AMgv1NwRQy5T9aLDuve')),
      '==',
      '103',
      labelled('Bonificación: ', 'func_weCYzP5zJT7nJM9j33VKuM'),
      labelled('Oferta: ', 'func_weCYzP5zJT7nJM9j33VKuM'),
    ),
  ),
  withId(
    'func_iFqwpk1wpxNHheVV9xJxdK',
    call(
      processes.toMoney,
      { Cantidad: sectionProduct.inBranch('PRECIOOFERTA') },
      {
        onMoneda: [
          when(
            sectionProduct.inBranch('TIPOOFERTA'),
            '==',
            '103',
            [
              withId(
                'func_s142PUch9EYbBrTbxTctdF',
                concat({ value1: 'Bonificación: ', value2: out('func_iFqwpk1wpxNHheVV9xJxdK') }),
              ),
              withId(
                'func_u6VHSEUdHfpLBRYA4fiP1G',
                modify(self, 'text', out('func_s142PUch9EYbBrTbxTctdF')),
              ),
            ],
            [
              withId(
                'func_6T4bbXRUNS9CZEd31cLxYP',
                concat({ value1: 'Oferta: ', value2: out('func_iFqwpk1wpxNHheVV9xJxdK') }),
              ),
              withId(
                'func_qMk7p3Nu9nb3NvACFboHhE',
                modify(self, 'text', out('func_6T4bbXRUNS9CZEd31cLxYP')),
              ),
            ],
          ),
        ],
      },
    ),
  ),
];

export const kept: Steps = [...stock, ...singlePrices, ...offerLabels];
