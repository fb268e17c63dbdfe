import { startSession } from '../account/sessionStart';
import { call, given, labelled, result, type Steps } from '../author';
import { controls } from '../controlIds';
import { isLoggedIn } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, modify, replace, show } from '../steps';

import { findAddressAgain, followMap, NO_ADDRESS, placeOfPage, readPosition } from './position';

/** For shoppers without a branch: they choose a location, and the nearest branch delivers there. */

export const locateShopper = given(
  'func_js5idcHWEZhUVEKNQMHekA',
  readPosition({
    geoSuccess: [
      labelled(
        'Entrega',
        replace(pages.deliveryLocation, {
          latitude: result('latitude'),
          longitude: result('longitude'),
        }),
      ),
      given('func_wnP1pzdm54J5CX4PnnqW9M', closeLoader()),
    ],
    geoError: [labelled('Direccion1', replace(pages.manualAddress)), closeLoader()],
  }),
);

const { address, confirmBox, map } = controls.deliveryLocation;

/** Shows the confirm box although there is no address: pressing it looks the address up again. */
export const showNoAddress: Steps = [modify(address, 'text', NO_ADDRESS), show(confirmBox)];

const move: Parameters<typeof followMap>[0] = {
  page: pages.deliveryLocation,
  map,
  address,
  wayOn: confirmBox,
  ids: {
    follow: 'func_mQk46XuWxT8eoZzn7pK3Tf',
    lookUp: 'func_85yFMpLtHMfuRPjLTVWDh8',
    keep: 'func_wCYPbycw2X43JgrxRDSeAs',
    tell: 'func_v9RgXP1hdbyRU95M1d8B3A',
  },
};
export const followDeliveryMap = followMap(move);

export const handlers: Steps = [findAddressAgain(move)];

export const confirmLocation = given(
  '7Rw4L9SpSDCiJZtgWTacH2',
  isLoggedIn({}, { isLoggedIn: [confirmForMember()], isNotLoggedIn: [confirmForGuest()] }),
  'Is Logged In?',
);

function confirmForMember() {
  return given(
    'func_xmrfjCGQxrxT3LPmXKqaNU',
    call(
      processes.updateAddress,
      { ...placeOfPage, customData: 'ok' },
      { Guardado: [startSession] },
    ),
  );
}

function confirmForGuest() {
  return given(
    'func_nSpmRxiWs15Kmqed6Je1rv',
    call(processes.updateAddress, placeOfPage, {
      Guardado: [
        given(
          'func_7pav7s1DpoviPUVESnxpx5',
          isLoggedIn(
            {},
            {
              isLoggedIn: [given('func_mdwvUZAW3DbSR6ncgAZJRX', startSession)],
              isNotLoggedIn: [
                given('func_wfbhXnqtMDEgbLBMKhdnBB', replace(pages.home, { reload: true })),
                given('func_e3Rx19PEyBaexunUPF3oYE', closeLoader()),
              ],
            },
          ),
        ),
      ],
    }),
  );
}
