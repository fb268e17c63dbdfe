import { addressOf, buildSettings } from '@/shell/buildSettings';

import {
  app,
  compute,
  control,
  event,
  give,
  given,
  input,
  item,
  last,
  object,
  out,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { arithmetic, concat, globalFormatter } from '../kinds';

/** Joined texts, conversions and sums, under the ids that others know them by. */

type Join = readonly [id: string, parts: readonly Value[], customName?: string];

const joins = (...handlers: Join[]): Steps =>
  handlers.map(([id, [value1, value2, value3, ...more], customName]) =>
    given(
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

/** The columns of the chosen branch in a product's record. */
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
    ['Data.', app('selectores', 'EXISTENCIA')],
    'Data.sectores[EXISTENCIA]',
  ),
  ...joins(
    ['func_i6bga1jw9dZWaFwJpU5sbW', ['Data.', app('selectores', 'EXISTENCIA')]],
    ['func_qXwhS6PTMPFQMgSdzy6hqt', ['EXISTENCIA', '_', app('sucursal')]],
    ['func_mdwHjQWqR3YnmPfBPSUdo', ['PRECIO_', app('sucursal')], 'PRECIO_DIVISION'],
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
    given(
      id,
      globalFormatter({
        originData: item('Precio'),
        originType: 'number',
        targetType: 'moneyNumber',
      }),
    ),
  ),
  given(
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
    given(id, globalFormatter({ originData: typed, originType: 'string', targetType: 'trimmed' })),
  ),
];

/** Parts of a phone number that no page shows. */
const phoneParts: Steps = [
  given(
    'bGJbVWjneR1woP2PgAS1mc',
    globalFormatter({
      originData: input('telefono'),
      originType: 'string',
      targetType: 'slice',
      targetTypeDetail: compute(
        given(
          'iXc2Sk9Q6PXRKWNNAg1xtb',
          concat({ value1: '0,', value2: control(controls.phone.prefix, 'value.length') }),
        ),
        given('4ZtBrU9WyHAVYRLAqNoKYB', give(last())),
      ),
    }),
    'Codigo',
  ),
  given(
    'ab8KQuHDaFzwhv3xH9DPjV',
    globalFormatter({
      originData: out('iWt88Muzfy9afvjiArXVoq'),
      originType: 'string',
      targetType: 'slice',
      targetTypeDetail: compute(
        given(
          '62BZ8hftdZXiF5Pev49QUa',
          concat({
            value1: out('oRv255sNKVg3spWLdtiPYd'),
            value2: ',',
            value3: out('iWt88Muzfy9afvjiArXVoq', 'length'),
          }),
        ),
        given('uSfc7Zg7Q9szFkN8hvgzSH', give(last())),
      ),
    }),
    'telefono sin codigo pais',
  ),
];

const calculations: Steps = [
  given(
    'func_674Zz8Kn5DeWX3WBru28VS',
    arithmetic({
      a: out('func_jVXWKuSfxoBAjVz8x2UWtJ', 'CantidadGRPZ'),
      b: 1000,
      operator: '/',
    }),
  ),
];

/** Texts and sums that pages can run, each for the item or page value that it reads. */
export const kept: Steps = [...columns, ...texts, ...conversions, ...phoneParts, ...calculations];
