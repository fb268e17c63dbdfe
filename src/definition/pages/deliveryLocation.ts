import { confirmLocation, followDeliveryMap, showNoAddress } from '../branches/deliveryLocation';
import { whenAddressIsKnown } from '../branches/position';
import { geocoding } from '../builtInFunctions';
import { icon, pageStyle, row, text, topBarWithOnBack, view } from '../components/elements';
import { goBackOr } from '../components/goBackOr';
import { placeMap } from '../components/place';
import { controls } from '../controlIds';
import { as, input, on, out, withId, type Steps } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { closeLoader, hide, ifEmpty, modify, openLoader, push, replace, set, show } from '../steps';

const { address, confirmBox, map } = controls.deliveryLocation;

const showAddress: Steps = [modify(address, 'text', input('direccion')), show(confirmBox)];

/** Looks up the address of the phone's position at once, without waiting for the map to stop. */
const findAddress: Steps = [
  hide(confirmBox),
  as(
    'found',
    geocoding(
      { latitude: input('latitude'), longitude: input('longitude') },
      {
        success: [set('direccion', out('found', 'formattedAddress')), ...showAddress],
        error: showNoAddress,
      },
    ),
  ),
];

const search = row(
  {
    absolute: { top: 16, right: 16, left: 16 },
    height: 48,
    radius: 24,
    padding: [0, 16],
    background: 'white',
    shadow: 'overlay',
    events: [on('onPress', push(pages.manualAddress))],
  },
  icon('search', { color: 'black.600', margin: [0, 10, 0, 0] }),
  text('Buscar otra dirección', { color: 'black.500' }),
);

/** The whole box can be pressed. The part that looks like a button has no event of its own. */
const confirm = view(
  {
    id: confirmBox,
    isHidden: true,
    absolute: { right: 0, bottom: 0, left: 0 },
    padding: [20, 16, 16, 16],
    radius: [24, 24, 0, 0],
    background: 'white',
    shadow: 'overlay',
    events: [on('onPress', whenAddressIsKnown(map, [openLoader(), confirmLocation]))],
  },
  text('Entregar en', { size: 14, color: 'black.600' }),
  text('', { id: address, size: 18, bold: true, margin: [4, 0, 16, 0] }),
  view(
    { height: 52, radius: 26, background: 'primary.500', align: 'center', justify: 'center' },
    text('Confirmar ubicación', { bold: true, color: 'white' }),
  ),
);

export const page: PageSource = {
  id: pages.deliveryLocation,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBarWithOnBack(
    goBackOr(pages.deliveryLocation, [replace(pages.location)]),
    'Confirma tu ubicación',
  ),
  events: [
    on(
      'onLoad',
      withId('func_cRfXRVPLs11oTxZ4UqugSZ', modify(map, 'region.latitude', input('latitude'))),
      withId('func_sozVGiabVXmZ6EKEGvsZHs', modify(map, 'region.longitude', input('longitude'))),
      ifEmpty(input('direccion'), findAddress, showAddress),
      closeLoader(),
    ),
  ],
  controls: [
    view(
      { absolute: { top: 0, right: 0, bottom: 0, left: 0 } },
      placeMap(map, {
        showCurrentLocationPointer: true,
        events: [on('onRegionChangeComplete', followDeliveryMap)],
      }),
    ),
    search,
    confirm,
  ],
};
