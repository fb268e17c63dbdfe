import { addressOf, buildSettings } from '@/shell/buildSettings';

import { arithmetic, concat, globalFormatter } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  appValue,
  call,
  compute,
  control,
  event,
  input,
  item,
  last,
  object,
  out,
  result,
  returnValue,
  runCallback,
  self,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { ifEmpty, modify, when } from '../steps';

const { confirmation } = controls;

type Join = readonly [id: string, parts: readonly Value[], customName?: string];

const joins = (...handlers: Join[]): Steps =>
  handlers.map(([id, [value1, value2, value3, ...more], customName]) =>
    withId(
      id,
      concat({
        value1,
        value2,
        value3,
        ...(more.length > 0 && {
          valueDynamic: object(
            Object.fromEntries(more.map((value, index) => [`value${index + 1}`, value])),
          ),
        }),
      }),
      customName,
    ),
  );

const same = (ids: readonly string[], parts: readonly Value[], customName?: string) =>
  joins(...ids.map((id) => [id, parts, customName] as const));

/** Names of the columns in which a product's record holds the data of the chosen branch. */
const columns: Steps = [
  ...same(
    [
      'func_57bq9d4wQA1JjRnrQnNviK',
      'func_6kbVgJDQhyW3nD8AnFZutB',
      'func_ctZvxNZVba18k7ToHxA5hv',
      'func_cwBWTc6g1TzoYa9iTmX8YE',
      'func_hrPMxkFVAETHv253DXsqFN',
      'func_i8gcJ86rYUZAKrKz4TkyMK',
      'func_jKkNbcpx3EVPqhTQymwsNw',
      'func_mxMcEFHDHjvynLAzd8ZHbf',
    ],
    ['Data.', appValue('selectores', 'EXISTENCIA')],
    'Data.sectores[EXISTENCIA]',
  ),
  ...joins(
    ['func_i6bga1jw9dZWaFwJpU5sbW', ['Data.', appValue('selectores', 'EXISTENCIA')]],
    [
      'func_qXwhS6PTMPFQMgSdzy6hqt',
      ['EXISTENCIA', '_', appValue('sucursal')],
      'EXISTENCIA_DIVISION',
    ],
    ['func_mdwHjQWqR3YnmPfBPSUdo', ['PRECIO_', appValue('sucursal')], 'PRECIO_DIVISION'],
  ),
];

const sheets = `${addressOf(buildSettings.services.infocode)}/b2b`;
const storeChat = `https://wa.me/${buildSettings.storePhone}`;
const hiddenDigits = '**** **** **** ';

const texts: Steps = [
  ...joins(
    ['func_ckpANbVofHJYJCjzTUd8gc', [out('func_9tA9vmfa24sBZqoqyKERWG'), ' Resultado(s)']],
    ['func_rYgQAM8iBGNQkWMposwfUe', [out('func_3hVygMGkungXqF6NFZSNDe'), ' Resultado(s)']],
    ['func_o4zecSu5PzcQJh28hadwPn', ['Oferta: ', out('func_vDXm3e6YCfZbv5KnYnNMQG')]],
    ['func_6raLFDEzaSUfkXzWwpkQwJ', [`${sheets}/`, input('gtin'), '/details']],
    ['func_cejkSKQjNiDiv99sFj3Dge', [hiddenDigits, item('last4')]],
    ['func_fN3b83EpvKSBdaYE4mh73k', ['Pedido-', input('timestamp')], 'ID-pedido'],
    ['func_ff2Svf41FkU3dZpLfrc9iM', [input('ProductoID'), 'DIDU']],
  ),
  ...same(
    [
      'func_7AjuL639pYT82mYngKgMif',
      'func_9xFEFuVdaLhL3G1PmT6ViY',
      'func_fEffDX8uVBa8cr4NzMrFjT',
      'func_tje165KSEXDyNSjvCBpqaB',
    ],
    [storeChat],
  ),
];

const conversions: Steps = [
  ...[
    'func_7TdrTGAWyzL7tNkL7VNmXU',
    'func_931Nm8gkxTtLwmDZDBDwV',
    'func_9N1ngYvoK5kx53p55gsCDi',
    'func_v1kFqjdocifxYibof21Xds',
  ].map((id) =>
    withId(
      id,
      globalFormatter({
        originData: item('Precio'),
        originType: 'number',
        targetType: 'moneyNumber',
      }),
    ),
  ),
  withId(
    'func_4BeYdCpYcizydJd6G1Njxa',
    globalFormatter({
      originData: out('func_pJBXo8KQL1QL1hPYr3GyQ', 'Apertura'),
      originType: 'string',
      targetType: 'number',
    }),
  ),
  ...(
    [
      ['func_nPvctPEYnFd6oqDNaNQTaM', control(controls.archive.searchFieldC, 'value')],
      ['func_v5om9xVmuTjHVpmJu6JeG', event()],
    ] as const
  ).map(([id, typed]) =>
    withId(id, globalFormatter({ originData: typed, originType: 'string', targetType: 'trimmed' })),
  ),
];

/** Steps that split a phone number into its country code and its local part. */
const phoneParts: Steps = [
  withId(
    'bGJbVWjneR1woP2PgAS1mc',
    globalFormatter({
      originData: input('telefono'),
      originType: 'string',
      targetType: 'slice',
      targetTypeDetail: compute(
        withId(
          'iXc2Sk9Q6PXRKWNNAg1xtb',
          concat({ value1: '0,', value2: control(controls.phone.prefix, 'value.length') }),
        ),
        withId('4ZtBrU9WyHAVYRLAqNoKYB', returnValue(last())),
      ),
    }),
    'Codigo',
  ),
  withId(
    'ab8KQuHDaFzwhv3xH9DPjV',
    globalFormatter({
      originData: out('iWt88Muzfy9afvjiArXVoq'),
      originType: 'string',
      targetType: 'slice',
      targetTypeDetail: compute(
        withId(
          '62BZ8hftdZXiF5Pev49QUa',
          concat({
            value1: out('oRv255sNKVg3spWLdtiPYd'),
            value2: ',',
            value3: out('iWt88Muzfy9afvjiArXVoq', 'length'),
          }),
        ),
        withId('uSfc7Zg7Q9szFkN8hvgzSH', returnValue(last())),
      ),
    }),
    'telefono sin codigo pais',
  ),
];

const calculations: Steps = [
  withId(
    'func_674Zz8Kn5DeWX3WBru28VS',
    arithmetic({
      a: out('func_jVXWKuSfxoBAjVz8x2UWtJ', 'CantidadGRPZ'),
      b: 1000,
      operator: '/',
    }),
  ),
];

/** The shopper's comment on a product in a list, cut after 50 characters. */
const comments: Steps = [
  withId(
    'func_8ChmS12gWKGPf1RFBaZ4YN',
    ifEmpty(
      item('Comentarios'),
      [withId('func_34Lf6RGJ2zXznH75Qcqakp', returnValue('Sin comentarios'))],
      [
        withId(
          'func_cVf2yP3oTxXkxiqLAMqKr6',
          call(
            processes.cutText,
            { NUMERO: '50', VALOR: item('Comentarios') },
            { onRecortado: [withId('func_vJucz2LyXfkmLQ5gKo15GP', returnValue(result()))] },
          ),
        ),
      ],
    ),
  ),
];

const moneyText = (id: string, amount: Value, then: Steps, customName?: string) =>
  withId(id, call(processes.toMoney, { Cantidad: amount }, { onMoneda: then }), customName);

const amounts: Steps = [
  moneyText(
    'func_7B3qSfus8FmEj6ViQb5Ecc',
    input('Subtotal'),
    [withId('func_aocS1cuHi3uwwz1TzNbXsy', modify(confirmation.subtotal, 'text', result()))],
    'subtotal',
  ),
  moneyText(
    'b6May2r468rS89Ry8nJL9J',
    input('Envio'),
    [withId('func_aocS1cuHi3uwwz1TzrJ4En', modify(confirmation.shipping, 'text', result()))],
    'envio to money',
  ),
  moneyText('func_37tZpTu2q3Xth5YkyCxzJr', out('func_wqCa6L1mnepvbMM7rG3tkv'), [
    withId('func_aocS1cuHi3uwwz1TzMFHLE', concat({ value1: 'Oferta: ', value2: result() })),
    withId('func_aocS1cuHi3uwwz1TzmPkbL', modify(self, 'text', last())),
  ]),
];

/** Steps that return a price or a name from the data of a list item. */
const itemTexts: Steps = [
  ...(
    [
      ['func_4dQQ2zNZxncfnwWUZPwdf6', 'PRECIO_7120', 'func_aocS1cuHi3uwwz1TzHr51v'],
      ['func_646NFRr8GdtJFDa8Pmz4YN', 'PRECIO_7120', 'func_aocS1cuHi3uwwz1TzPHDoq'],
      ['func_e9BTdwvNR1ATb5Ep6iZ1um', 'PRECIO_7120', 'func_aocS1cuHi3uwwz1TzPPhGe'],
      ['func_f8K4Ce8KWFcRPg3zucER5d', 'PRECIO_7120', 'func_aocS1cuHi3uwwz1TzSpeUf'],
      ['func_tFZnCjpDxjRw2EMMgC5iyH', 'Total', 'func_aocS1cuHi3uwwz1TzSvFna'],
    ] as const
  ).map(([id, member, end]) => moneyText(id, item(member), [withId(end, returnValue(result()))])),
  ...(
    [
      ['func_2yttjBzPmdRtmdCAWafWLr', 'Nombre', 'func_aocS1cuHi3uwwz1TzsbQ4D'],
      ['func_3ah4mYH9TVwUPoKiBpnGsj', 'DESCRIPCION', 'func_aocS1cuHi3uwwz1TzEnuKz'],
      ['func_dznE7bugvJyeijXVrK3jEb', 'DESCRIPCION', 'func_aocS1cuHi3uwwz1TzA6aMe'],
      ['func_uGHkNAwnHJ5ADB6tDe5ksB', 'DESCRIPCION', 'func_aocS1cuHi3uwwz1Tz1csUV'],
    ] as const
  ).map(([id, member, end]) =>
    withId(
      id,
      call(
        processes.toTitleCase,
        { Valor: item(member) },
        { onCamel: [withId(end, returnValue(result()))] },
      ),
    ),
  ),
];

export const kept: Steps = [
  ...columns,
  ...texts,
  ...conversions,
  ...phoneParts,
  ...calculations,
  ...comments,
  ...amounts,
  ...itemTexts,
];

const TIMESTAMP = 'x';
const DAY = 'DD-MM-YYYY';

export const bodies: Bodies = {
  cutText: [
    withId(
      'func_n3q9znYiWssdLJWrXKxJS5',
      when(
        input('VALOR', 'length'),
        '>=',
        input('NUMERO'),
        [
          withId(
            'func_pSdWWdHzMyEJYXDZCHbp4X',
            globalFormatter({
              originData: input('VALOR'),
              originType: 'string',
              originTypeDetail: input('NUMERO'),
              targetType: 'slice',
              targetTypeDetail: '0',
            }),
          ),
          withId('func_ohCk4CzQCjGjo24EmsU48h', concat({ value1: last(), value2: '...' })),
          withId('func_3jqsAkWdw2vrZR1VTDxCuK', runCallback('onRecortado', last())),
        ],
        [withId('func_wkeBKXEr33Dq8TpzjFuJJa', runCallback('onRecortado', input('VALOR')))],
      ),
    ),
  ],

  currentDay: [
    withId(
      'c9qrraUR4SMg3N1mMWBKMr',
      globalFormatter(
        {
          originData: compute(withId('iW22wzsrAZiNcPqQz9sQpK', returnValue(input('date')))),
          originType: 'date',
          originTypeDetail: TIMESTAMP,
          targetType: 'date',
          targetTypeDetail: DAY,
          locale: 'spanish',
        },
        {
          success: [
            withId('m62JVy7vg5uLshiwSa5sn8', runCallback('onCurrentDay', result())),
            withId(
              'cPZxux37BxQVD9ki6kmVrH',
              globalFormatter(
                {
                  originData: result(),
                  originType: 'date',
                  originTypeDetail: DAY,
                  targetType: 'date',
                  targetTypeDetail: TIMESTAMP,
                  locale: 'spanish',
                },
                {
                  success: [
                    withId(
                      'xe69PuStRLEY7BFAPSx8jg',
                      runCallback('onCurrentDayTimestamp', result()),
                    ),
                  ],
                },
              ),
              'DD-MM-YYYY to miliseconds',
            ),
          ],
        },
      ),
      'DD-MM-YYYY',
    ),
  ],
};
