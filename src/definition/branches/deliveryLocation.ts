import { startSession } from '../account/sessionStart';
import { isLoggedIn } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call, result, withCustomName, withId, type Steps } from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, modify, replace, show } from '../steps';

import { findAddressAgain, followMap, NO_ADDRESS, placeOfPage, readPosition } from './position';

/** Lets shoppers without a branch choose a location. They then get the nearest branch. */

export const locateShopper = withId(
  'func_js5idcHWEZhUVEKNQMHekA',
  readPosition({
    geoSuccess: [
      withCustomName(
        'Entrega',
        replace(pages.deliveryLocation, {
          latitude: result('latitude'),
          longitude: result('longitude'),
        }),
      ),
      withId('func_wnP1pzdm54J5CX4PnnqW9M', closeLoader()),
    ],
    geoError: [withCustomName('Direccion1', replace(pages.manualAddress)), closeLoader()],
  }),
);

const { address, confirmBox, map } = controls.deliveryLocation;

/** Shows the confirm box although there is no address: pressing it looks the address up again. */
export const showNoAddress: Steps = [modify(address, 'text', NO_ADDRESS), show(confirmBox)];

const move: Parameters<typeof followMap>[0] = {
  page: pages.deliveryLocation,
  map,
  address,
  continueButton: confirmBox,
  ids: {
    follow: 'func_mQk46XuWxT8eoZzn7pK3Tf',
    lookUp: 'func_85yFMpLtHMfuRPjLTVWDh8',
    keep: 'func_wCYPbycw2X43JgrxRDSeAs',
    tell: 'func_v9RgXP1hdbyRU95M1d8B3A',
  },
};
export const followDeliveryMap = followMap(move);

export const handlers: Steps = [findAddressAgain(move)];

export const confirmLocation = withId(
  '7Rw4L9SpSDCiJZtgWTacH2',
  isLoggedIn({}, { isLoggedIn: [confirmForMember()], isNotLoggedIn: [confirmForGuest()] }),
  'Is Logged In?',
);

function confirmForMember() {
  return withId(
    'func_xmrfjCGQxrxT3LPmXKqaNU',
    call(
      processes.updateAddress,
      { ...placeOfPage, customData: 'ok' },
      { Guardado: [startSession] },
    ),
  );
}

function confirmForGuest() {
  return withId(
    'func_nSpmRxiWs15Kmqed6Je1rv',
    call(processes.updateAddress, placeOfPage, {
      Guardado: [
        withId(
          'func_7pav7s1DpoviPUVESnxpx5',
          isLoggedIn(
            {},
            {
              isLoggedIn: [withId('func_mdwvUZAW3DbSR6ncgAZJRX', startSession)],
              isNotLoggedIn: [
                withId('func_wfbhXnqtMDEgbLBMKhdnBB', replace(pages.home, { reload: true })),
                withId('func_e3Rx19PEyBaexunUPF3oYE', closeLoader()),
              ],
            },
          ),
        ),
      ],
    }),
  );
}
