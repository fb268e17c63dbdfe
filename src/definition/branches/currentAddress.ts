import { claimLocalDataForGuest } from '../account/localDataOwner';
import { setAppValue } from '../builtInFunctions';
import { checkCart } from '../cart/validation';
import { call, input, out, runCallback, withCustomName, withId, type Steps } from '../dsl';
import { processes, type Bodies } from '../processes';
import { askToTryAgain, ifEmpty, saveForMember, when } from '../steps';

import { driverTexts, mapTexts } from './addressRecord';
import { branchValues } from './branch';

const NEAREST = 'func_fgACK9UA8Xj68LFMhKh58F';

export const bodies: Bodies = {
  updateAddress: [
    withId(
      NEAREST,
      call(
        processes.nearestBranch,
        { latitude: input('latitude'), longitude: input('longitude'), distancia: '100000' },
        {
          Sucursal: [
            withCustomName(
              'ok',
              ifEmpty(input('customData'), setGuestAddress(), [
                withCustomName('Agregar sucursal a usuario', setMemberAddress()),
              ]),
            ),
          ],
          Error: [withId('func_if2aedUk32NayM2v1fik88', askToTryAgain)],
        },
      ),
    ),
  ],

  addressColour: [
    withId(
      'func_aV47QLqVz7R9rRwuvqRZF1',
      when(
        input('direccion_default'),
        '==',
        input('List_item_id'),
        [withId('2sgBkktm9abrXpGU73sbub', runCallback('onColor', 'palette:secondary:700:1'))],
        [withId('func_kk3HeeacF5R8God1ic55D3', runCallback('onColor', 'palette:black:50:1'))],
      ),
    ),
  ],
};

function setMemberAddress() {
  return saveForMember(
    {
      sucursal: out(NEAREST, 'division'),
      'sucursal nombre': out(NEAREST, 'sucursal'),
      distancia: out(NEAREST, 'distancia'),
      direccion: input('direccion'),
      latitude: input('latitude'),
      longitude: input('longitude'),
      direccion_default: input('direccionID'),
      // the texts for the driver are stored with the member, because each order copies them
      ...mapTexts(driverTexts, ({ page, member }) => [member, input(page)]),
    },
    [
      setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
      setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
      ...branchValues,
      checkCart([runCallback('Guardado')]),
    ],
  );
}

function setGuestAddress(): Steps {
  return [
    claimLocalDataForGuest,
    withCustomName(
      'Agregar sucursal a app value',
      setAppValue({ key: 'sucursal', value: out(NEAREST, 'division') }),
    ),
    withId(
      'func_wZoYnqtKYfqjuYnwAFwyUz',
      setAppValue({ key: 'sucursal nombre', value: out(NEAREST, 'sucursal') }),
    ),
    setAppValue({ key: 'direccion', value: input('direccion') }),
    ...branchValues,
    withId('func_vmrdU9E8HKkpKvJ5bQ1yS5', runCallback('Guardado')),
  ];
}
