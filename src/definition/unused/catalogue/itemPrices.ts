import {
  app,
  call,
  give,
  given,
  input,
  item,
  last,
  out,
  run,
  self,
  template,
  type Steps,
} from '../../author';
import { sectionProduct } from '../../catalogue/branchColumns';
import { concat, globalFormatter } from '../../kinds';
import { processes } from '../../processes';
import { buildText, ifEmpty, modify, when } from '../../steps';

const stock: Steps = [
  given(
    'func_gN8TvswxeGB6VjtJ3KwD12',
    when(
      item(out('func_qXwhS6PTMPFQMgSdzy6hqt')),
      '>',
      '0',
      [given('func_9eNWjEyyaqqZ2kxv8EytKn', give(true))],
      [given('3ELwew4afAhrjdo4kFng7C', give(false))],
    ),
  ),
  given('func_hY9s13qiqaX3JG6zhukqQC', give(item(out('func_i6bga1jw9dZWaFwJpU5sbW')))),
  given('dN9Z7j7MN1RiRFiAhoLNta', give(input('Data', app('selectores', 'PRECIO')))),
];

const NO_PRICE = 'Sin precio';

const singlePrices: Steps = [
  given(
    'func_b5FvfRYtWzPt84EkiuP1QR',
    ifEmpty(
      item('Precio'),
      [give(NO_PRICE)],
      [
        globalFormatter({
          originData: item('Precio'),
          originType: 'number',
          targetType: 'money',
          targetTypeDetail: 'MXN',
        }),
        given('func_vqRS8Tu3W4VZq828bFmMUC', give(last())),
      ],
    ),
  ),
  given(
    'func_Ep2ktAeD8kzeKaguCTndG',
    ifEmpty(
      item('Precio'),
      [given('func_qwTSYyr8c8yEbVmp3xondb', give(true))],
      [given('func_ciPgWQiLxNdNBQgETCmQZh', give(false))],
    ),
  ),
  given(
    'func_DepKfgEZ3k8x6AEGrewad',
    ifEmpty(
      item('Precio'),
      [given('func_wxXzzcovzHzEkh3fPrbJGJ', give(true))],
      [given('func_oPgTff8FR3ndNirEPUw137', give(false))],
    ),
  ),
  ...(
    [
      ['func_6zi8a4ddrhaYWnMH4upoBS', 'func_7TdrTGAWyzL7tNkL7VNmXU'],
      ['func_d3vrsshUdMKo8SYbrZk7Et', 'func_931Nm8gkxTtLwmDZDBDwV'],
      ['func_qvi5WQoLmmYJRsJrcUCkkW', 'func_9N1ngYvoK5kx53p55gsCDi'],
      ['func_ugasZbXyiJTGSzYTPfau9z', 'func_v1kFqjdocifxYibof21Xds'],
    ] as const
  ).map(([id, price]) => given(id, give(out(price)))),
];

const labelled = (label: string, amount: string): Steps => [
  concat({ value1: label, value2: out(amount) }),
  modify(self, 'text', last()),
];

/** Labels of offers. They set their own text once the price is formatted. */
const offerLabels: Steps = [
  given(
    'func_weCYzP5zJT7nJM9j33VKuM',
    call(
      processes.toMoney,
      { Cantidad: sectionProduct.inBranch('PRECIOOFERTA') },
      {
        onMoneda: [
          given(
            'func_tD6AMgv1NwRQy5T9aLDuve',
            buildText(
              template('Data.${tipoOferta}', { tipoOferta: app('selectores', 'TIPOOFERTA') }),
            ),
          ),
          run('func_gbUjXHRDVKjj1Jkjr5ZuRu'),
        ],
      },
    ),
  ),
  given(
    'func_gbUjXHRDVKjj1Jkjr5ZuRu',
    when(
      item(out('func_tD6AMgv1NwRQy5T9aLDuve')),
      '==',
      '103',
      labelled('Bonificación: ', 'func_weCYzP5zJT7nJM9j33VKuM'),
      labelled('Oferta: ', 'func_weCYzP5zJT7nJM9j33VKuM'),
    ),
  ),
  given(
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
              given(
                'func_s142PUch9EYbBrTbxTctdF',
                concat({ value1: 'Bonificación: ', value2: out('func_iFqwpk1wpxNHheVV9xJxdK') }),
              ),
              given(
                'func_u6VHSEUdHfpLBRYA4fiP1G',
                modify(self, 'text', out('func_s142PUch9EYbBrTbxTctdF')),
              ),
            ],
            [
              given(
                'func_6T4bbXRUNS9CZEd31cLxYP',
                concat({ value1: 'Oferta: ', value2: out('func_iFqwpk1wpxNHheVV9xJxdK') }),
              ),
              given(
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
