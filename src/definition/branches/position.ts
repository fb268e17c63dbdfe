import {
  control,
  currentPage,
  event,
  given,
  input,
  object,
  out,
  type Steps,
  type Value,
} from '../author';
import { debounce, geocoding, getLocation } from '../kinds';
import { runScript, set, toast } from '../steps';

/** Where the device is; the first time the phone asks whether the app may know. */
export const readPosition = (lists: { geoSuccess: Steps; geoError: Steps }) =>
  getLocation(
    {
      desiredAccuracy: 'highAccuracy',
      permissionRequestTile: 'Tu ubicación',
      permissionRequestMessage: 'La usamos para encontrar tu dirección y la sucursal más cercana',
    },
    lists,
  );

// ---------- the centre of a map that the shopper moves

const centre = { latitude: event('latitude'), longitude: event('longitude') };

/** In a script: about five metres count as the same place, since maps report whole pixels. */
const IS_AT = `
const isAt = (place, other) => ['latitude', 'longitude']
  .every((name) => Math.abs(Number((place || {})[name]) - Number(other[name])) < 0.00005);`;

const pagePlace = object({
  direccion: input('direccion'),
  latitude: input('latitude'),
  longitude: input('longitude'),
});

/**
 * An address comes seconds after the move: it counts while its map is still on top and still there.
 * Where the page has been all along, it keeps its own address, which the shopper may have corrected.
 */
const whenStillThere = (page: string, map: string, steps: Steps) =>
  runScript(
    `${IS_AT}
const { shown, region, centre, known } = args;
const isNews = !known.direccion || !isAt(known, centre);
if ((shown || {}).id === args.page && isAt(region, centre) && isNews) corvane.fn.callCallback('address');`,
    {
      page,
      shown: currentPage,
      region: control(map, 'region'),
      centre: object(centre),
      known: pagePlace,
    },
    { address: steps },
  );

/** Just after a move the page still holds the place before: that one must not be saved. */
export const whenAddressIsKnown = (map: string, steps: Steps) =>
  runScript(
    `${IS_AT}
corvane.fn.callCallback(isAt(args.region, args.known) ? 'known' : 'unknown');`,
    { region: control(map, 'region'), known: pagePlace },
    {
      known: steps,
      unknown: [toast('Buscando la dirección…')],
    },
  );

export const keepCentre: Steps = [
  set('latitude', centre.latitude),
  set('longitude', centre.longitude),
];

interface MapMove {
  /** The ids that others know the two steps by. */
  id: string;
  addressId: string;
  page: string;
  map: string;
  /** What the page does with the new address. */
  then: (address: Value) => Steps;
}

/** Looks up the address once the map rests. */
export const followMap = ({ id, addressId, page, map, then }: MapMove) =>
  given(
    id,
    debounce(
      { timeMilliSeconds: '2000' },
      {
        onActivated: [
          given(
            addressId,
            geocoding(centre, {
              success: [whenStillThere(page, map, then(out(addressId, 'formattedAddress')))],
            }),
          ),
        ],
      },
    ),
  );
