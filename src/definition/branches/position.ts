import {
  control,
  currentPage,
  event,
  given,
  input,
  object,
  out,
  run,
  type Steps,
  type Value,
} from '../author';
import { recordId } from '../ids';
import { debounce, geocoding, getLocation } from '../kinds';
import { buildRecord, ifEmpty, modify, runScript, set, show, toast } from '../steps';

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

interface Centre {
  latitude: Value;
  longitude: Value;
}

/** In a script: about five metres count as the same place, since maps report whole pixels. */
const IS_AT = `
const isAt = (place, other) => ['latitude', 'longitude']
  .every((name) => Math.abs(Number((place || {})[name]) - Number(other[name])) < 0.00005);`;

/** The address of the page and where it lies. */
export const placeOfPage = {
  direccion: input('direccion'),
  latitude: input('latitude'),
  longitude: input('longitude'),
};

interface MapOfPage {
  page: string;
  map: string;
}

const lookUpId = (map: string) => recordId(`address under ${map}`);

/**
 * Just after a move the page still holds the place before: that one must not be saved. The look-up
 * may also have failed, so it begins anew.
 */
export const whenAddressIsKnown = (map: string, steps: Steps) =>
  runScript(
    `${IS_AT}
const { region, known } = args;
corvane.fn.callCallback(known.direccion && isAt(region, known) ? 'known' : 'unknown');`,
    { region: control(map, 'region'), known: object(placeOfPage) },
    {
      known: steps,
      unknown: [toast('Buscando la dirección…'), run(lookUpId(map))],
    },
  );

export const NO_ADDRESS = 'No pudimos buscar la dirección';

interface MapMove extends MapOfPage {
  /** The text that tells the address. */
  address: string;
  /** The way on; it also shows where no address was found, and then looks it up again. */
  wayOn: string;
  more?: Steps;
  /** By which others know the steps. */
  ids: { follow: string; lookUp: string; keep?: string; tell?: string; show?: string };
}

/** Looks up the address once the map rests; a map that opens at a known one rests there, too. */
export const followMap = (move: MapMove) => {
  const centre = { latitude: event('latitude'), longitude: event('longitude') };
  return given(
    move.ids.follow,
    debounce(
      { timeMilliSeconds: '2000' },
      { onActivated: [whenStillThere(move, centre, [lookUp(centre, move)])] },
    ),
  );
};

function lookUp(centre: Centre, { address, wayOn, more = [], ids, ...place }: MapMove) {
  const found = out(ids.lookUp, 'formattedAddress');
  return given(
    ids.lookUp,
    geocoding(
      { ...centre },
      {
        success: [
          whenStillThere(place, centre, [
            given(ids.keep, set('direccion', found)),
            set('latitude', centre.latitude),
            set('longitude', centre.longitude),
            given(ids.tell, modify(address, 'text', found)),
            ...more,
            given(ids.show, show(wayOn)),
          ]),
        ],
        error: [whenStillThere(place, centre, [modify(address, 'text', NO_ADDRESS), show(wayOn)])],
      },
    ),
  );
}

/**
 * An address comes seconds after the move: it counts while its map is still on top and still there.
 * Where the page has been all along, it keeps its own address, which the shopper may have corrected.
 */
function whenStillThere({ page, map }: MapOfPage, { latitude, longitude }: Centre, steps: Steps) {
  return runScript(
    `${IS_AT}
const { shown, region, centre, known } = args;
const isNews = !known.direccion || !isAt(known, centre);
if ((shown || {}).id === args.page && isAt(region, centre) && isNews) corvane.fn.callCallback('address');`,
    {
      page,
      shown: currentPage,
      region: control(map, 'region'),
      centre: object({ latitude, longitude }),
      known: object(placeOfPage),
    },
    { address: steps },
  );
}

/** Looks up the address of the map's present place. */
export const findAddressAgain = (move: MapMove) => {
  const id = lookUpId(move.map);
  const asked = recordId(`place under ${move.map}`);
  return given(
    id,
    ifEmpty(control(move.map, 'region'), undefined, [
      given(
        asked,
        buildRecord({
          latitude: control(move.map, 'region.latitude'),
          longitude: control(move.map, 'region.longitude'),
        }),
      ),
      lookUp(
        { latitude: out(asked, 'latitude'), longitude: out(asked, 'longitude') },
        { ...move, ids: { follow: id, lookUp: recordId(`address found under ${move.map}`) } },
      ),
    ]),
  );
};
