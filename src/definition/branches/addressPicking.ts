import { geocoding } from '../builtInFunctions';
import { controls } from '../controlIds';
import { event, input, out, result, withId, type Steps, type Value } from '../dsl';
import { pages } from '../pageIds';
import { closeLoader, endWithToast, modify, push, replaceTop, when } from '../steps';

import { findAddressAgain, followMap, readPosition } from './position';

/** Three ways to open the form for a new address: by device position, search result or map. */

interface Place {
  direccion?: Value;
  latitude?: Value;
  longitude?: Value;
}

const HERE = 'func_87vsZXRaQTRsuitaHiPFZv';
const ADDRESS_HERE = 'func_pkhuDbkiW5ZtkxP1xpGkhN';

export const pickDevicePlace = withId(
  HERE,
  readPosition({
    geoError: [endWithToast('No pudimos leer tu ubicación')],
    geoSuccess: [openFormHere()],
  }),
);

function openFormHere() {
  const here = {
    direccion: out(ADDRESS_HERE, 'formattedAddress'),
    latitude: out(HERE, 'latitude'),
    longitude: out(HERE, 'longitude'),
  };
  return withId(
    ADDRESS_HERE,
    geocoding(
      { latitude: result('latitude'), longitude: result('longitude') },
      {
        error: [closeLoader()],
        success: [closeLoader(), openForm(here, { replaceId: 'func_wpJKLLECsZcRPqxqJcAv88' })],
      },
    ),
  );
}

/**
 * Opens the address form. During an order (`cart_process`), it replaces the page on which the
 * shopper has searched for the address.
 */
function openForm(place: Place, { replaceId, then = [] }: { replaceId?: string; then?: Steps }) {
  return when(
    input('cart_process'),
    '==',
    true,
    [
      withId(
        replaceId,
        replaceTop(pages.addressForm, {
          ...place,
          cart_process: true,
          direcciones_guardadas: false,
        }),
      ),
      ...then,
    ],
    [
      push(pages.addressForm, {
        ...place,
        direcciones_guardadas: false,
        // the same values under older names, which only the forms in `unused` read
        Direccion: place.direccion,
        latitud: place.latitude,
        Direcciones_guardadas: false,
      }),
      ...then,
    ],
  );
}

export const pickFoundPlace = withId(
  'func_3KsBjDPiuAu7XLxXktYRbW',
  openForm(
    {
      direccion: event('formattedAddress'),
      latitude: event('location.latitude'),
      longitude: event('location.longitude'),
    },
    { then: [modify(controls.addressSearch.place, 'value', false)] },
  ),
);

export const pickOnMap = withId('func_nf6FeGCrCRFck5RSFH5znS', openForm({}, {}));

const { address, map, selectLocation, sheetAddress } = controls.addressForm;

const move: Parameters<typeof followMap>[0] = {
  page: pages.addressForm,
  map,
  address,
  continueButton: selectLocation,
  more: [modify(sheetAddress, 'value', input('direccion'))],
  ids: {
    follow: 'func_amXCVGc7HiobSPMwbDF87j',
    lookUp: 'func_2mftY2Ejr3Zhzb2pe56MSb',
    show: 'func_xvs2rbkuhBZ6YaLwPptdQk',
  },
};
export const followFormMap = followMap(move);

export const handlers: Steps = [findAddressAgain(move)];
