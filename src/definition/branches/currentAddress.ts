import {
  answer,
  call,
  given,
  input,
  out,
  run,
  type MemberKey,
  type Steps,
  type Value,
} from '../author';
import { checkCart } from '../cart/validation';
import { tryAgain } from '../handlers/feedback';
import { setAppValue, setUserCustomData } from '../kinds';
import { processes, type Bodies } from '../processes';
import { ifEmpty, when } from '../steps';

import { branchValues } from './branch';

const NEAREST = 'func_fgACK9UA8Xj68LFMhKh58F';

/** One value after the other; a refusal ends the row and says so. */
const writeAll = (writes: readonly (readonly [MemberKey, Value])[], then: Steps) =>
  writes.reduceRight<Steps>(
    (next, [key, value]) => [
      setUserCustomData({ key, value }, { then: next, error: [tryAgain], notLoggedIn: [tryAgain] }),
    ],
    then,
  );

const keepForMember = writeAll(
  [['sucursal', out(NEAREST, 'division')]],
  [
    // prices, search and cart follow at once, whatever becomes of the other values
    setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
    setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
    ...branchValues,
    run(checkCart),
    ...writeAll(
      [
        ['distancia', out(NEAREST, 'distancia')],
        ['direccion', input('direccion')],
        ['latitude', input('latitude')],
        ['longitude', input('longitude')],
        ['sucursal nombre', out(NEAREST, 'sucursal')],
        ['direccion_default', input('direccionID')],
        // orders copy these two
        ['direccionNotas', input('notas')],
        ['direccionReferencias', input('referencias')],
      ],
      [answer('Guardado')],
    ),
  ],
);

const keepForGuest: Steps = [
  setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
  given(
    'func_wZoYnqtKYfqjuYnwAFwyUz',
    setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
  ),
  setAppValue({ key: 'direccion', value: input('direccion') }),
  ...branchValues,
  given('func_vmrdU9E8HKkpKvJ5bQ1yS5', answer('Guardado')),
];

/** Each value of a place under the name of its input. */
const merge = (id: string, key: string) => given(id, setAppValue({ key, value: input(key) }));

export const bodies: Bodies = {
  updateAddress: [
    given(
      NEAREST,
      call(
        processes.nearestBranch,
        { latitude: input('latitude'), longitude: input('longitude'), distancia: '100000' },
        {
          Sucursal: [ifEmpty(input('customData'), keepForGuest, keepForMember)],
          Error: [given('func_if2aedUk32NayM2v1fik88', tryAgain)],
        },
      ),
    ),
  ],

  addressColour: [
    given(
      'func_aV47QLqVz7R9rRwuvqRZF1',
      when(
        input('direccion_default'),
        '==',
        input('List_item_id'),
        [given('2sgBkktm9abrXpGU73sbub', answer('onColor', 'palette:secondary:500:1'))],
        [given('func_kk3HeeacF5R8God1ic55D3', answer('onColor', 'palette:black:50:1'))],
      ),
    ),
  ],

  mergeLocation: [
    merge('func_xwj3tSimoJscu1dWTXi2LW', 'sucursal'),
    merge('func_4ZpkvdupKhEoPPM2rAM6kS', 'distancia'),
    merge('func_pwYUPSN93yAoSzpU9DwuM8', 'direccion'),
    merge('func_qqKfwWTcGr3NSy6EZLUrgw', 'latitude'),
    merge('func_hYbhFFpJUxVQ3ow6daHwVL', 'longitude'),
    merge('func_7aqcjNqZCkZ4LyMSeMVFkg', 'sucursal nombre'),
    merge('func_wbCHbGGQgkqMrMKCLE2Z6', 'direccionNotas'),
    merge('func_qiqMUYvoKq317StKC6gcDv', 'direccionReferencias'),
    given('func_g1Ex26TNGQuvMs7ywgh2WS', answer('onOK')),
  ],
};
