import { claimForGuest } from '../account/ownPhone';
import { answer, call, given, input, labelled, out, type Steps } from '../author';
import { checkCart } from '../cart/validation';
import { setAppValue } from '../kinds';
import { processes, type Bodies } from '../processes';
import { ifEmpty, keepForMember, tryAgain, when } from '../steps';

import { branchValues } from './branch';

const NEAREST = 'func_fgACK9UA8Xj68LFMhKh58F';

export const bodies: Bodies = {
  updateAddress: [
    given(
      NEAREST,
      call(
        processes.nearestBranch,
        { latitude: input('latitude'), longitude: input('longitude'), distancia: '100000' },
        {
          Sucursal: [
            labelled(
              'ok',
              ifEmpty(input('customData'), shopFromGuest(), [
                labelled('Agregar sucursal a usuario', shopFromMember()),
              ]),
            ),
          ],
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
        [given('2sgBkktm9abrXpGU73sbub', answer('onColor', 'palette:secondary:700:1'))],
        [given('func_kk3HeeacF5R8God1ic55D3', answer('onColor', 'palette:black:50:1'))],
      ),
    ),
  ],
};

function shopFromMember() {
  return keepForMember(
    {
      sucursal: out(NEAREST, 'division'),
      'sucursal nombre': out(NEAREST, 'sucursal'),
      distancia: out(NEAREST, 'distancia'),
      direccion: input('direccion'),
      latitude: input('latitude'),
      longitude: input('longitude'),
      direccion_default: input('direccionID'),
      // both are copied into the member's orders
      direccionNotas: input('notas'),
      direccionReferencias: input('referencias'),
    },
    [
      setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
      setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
      ...branchValues,
      checkCart([answer('Guardado')]),
    ],
  );
}

function shopFromGuest(): Steps {
  return [
    claimForGuest,
    labelled(
      'Agregar sucursal a app value',
      setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
    ),
    given(
      'func_wZoYnqtKYfqjuYnwAFwyUz',
      setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
    ),
    setAppValue({ key: 'direccion', value: input('direccion') }),
    ...branchValues,
    given('func_vmrdU9E8HKkpKvJ5bQ1yS5', answer('Guardado')),
  ];
}
