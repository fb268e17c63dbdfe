import {
  DISTANCE,
  makeCurrent,
  saveAddress,
  typedFields,
  withinReach,
  type Fields,
} from '../../branches/saveAddress';
import { concat } from '../../builtInFunctions';
import { controls } from '../../controlIds';
import { control, input, newUuid, out, withId, type Steps, type Value } from '../../dsl';
import { askToTryAgain, back, closeLoader, closeSheet, inOrder, when } from '../../steps';

const { formA, formB, formC, formD, formE, formF } = controls.archive;
// texts that are newer than these forms are read from the form in use
const fields: Fields = { ...controls.addressForm, nombre: formA, notes: formB, referencias: formC };

const direccion = input('Direccion');
const position = { latitude: input('latitud'), longitude: input('longitude') };
const location = {
  latitude: input('Location', 'latitude'),
  longitude: input('Location', 'longitude'),
};

const save = (
  id: string,
  addressId: Value,
  then: Steps,
  place: Record<'latitude' | 'longitude', Value> = position,
) => saveAddress({ id, addressId, address: { direccion, ...place, ...typedFields(fields) } })(then);

const current = (id: string, then: Steps) =>
  makeCurrent({ id, direccion, position, fields })([closeLoader(), ...then]);

const newId = (id: string) => withId(id, concat({ value1: newUuid }));

const first = withId(
  'func_2hcTpYrC1QC5HaK39XKFwb',
  when(
    input('Direcciones_guardadas'),
    '==',
    true,
    save('func_eH7Ht8XNExYxXucwdiDvNf', input('id_direccion'), [
      withId('func_wA3D5kAramwQpZHb1gKDug', closeLoader()),
    ]),
    [
      newId('func_pEGALCe211dzo8mPdTsPgK'),
      ...save(
        'func_q5XHTMWTCMXgK5aGxyDhpW',
        out('func_pEGALCe211dzo8mPdTsPgK'),
        current('func_jBFSz4EdRXvGD4ZKBnexGq', [closeSheet]),
        location,
      ),
    ],
  ),
  'Viene de la coleccion de direcciones guardadas',
);

const second = withId(
  'func_ge7wYcwEVj9e7zJ9eqLzfU',
  when(
    input('direcciones_guardadas'),
    '==',
    true,
    save(
      'func_pZiioSSe5y8Yx2vPQqihLS',
      input('id_direccion'),
      current('func_jX21Hg6919K3qgiH6Pi71g', [closeSheet]),
    ),
    [
      newId('func_vswZTT6qp9GnCviH6FFfjJ'),
      ...save(
        'func_h7xpZGFn7UjPp7uHJV2Atp',
        out('func_vswZTT6qp9GnCviH6FFfjJ'),
        current('func_ehkfT26Jr93qgW5f2pCGyx', [back()]),
      ),
    ],
  ),
  'Viene de la coleccion de direcciones guardadas',
);

const oldest: Fields = { ...fields, notes: formE, referencias: formF };
const typedAddress = control(formD, 'value');

const third = inOrder(
  [
    withinReach({
      branch: 'func_jcAJK1m6PZseA3ibHdwXDT',
      position: location,
      timeToRefresh: '12000',
      ids: { noBranch: 'func_wnD1i9LY2Ge5xxMLcxxkLB', test: 'func_smSVV2MjQQ7Tq2GeQYwqwx' },
    }),
    saveAddress({
      id: 'func_o6r3rauMX1zyJt3pUzDafD',
      addressId: newUuid,
      address: {
        ...typedFields(oldest),
        ...position,
        direccion: typedAddress,
        distancia: out(DISTANCE, 'kilometers'),
        nombre: 'Dirección',
      },
      failed: [withId('func_w1LQCTtqWv8BSxkiBu8SyW', askToTryAgain)],
    }),
    makeCurrent({
      id: 'func_cotkXeECYVjZH2ucD6KqX9',
      direccion: typedAddress,
      position: location,
      fields: oldest,
      more: { distancia: out(DISTANCE, 'kilometers') },
    }),
  ],
  [closeLoader(), closeSheet],
);

/** How earlier address forms saved their data. Their fields are now on the `archive` page. */
export const kept: Steps = [first, second, ...third];
