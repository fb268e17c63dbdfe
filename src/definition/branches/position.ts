import { debounce, geocoding, getLocation } from '../builtInFunctions';
import {
  control,
  currentPage,
  event,
  input,
  object,
  out,
  run,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { buildRecord, ifEmpty, modify, runScript, set, show, toast } from '../steps';

/** Reads the device's position. The first time, the phone asks the shopper for permission. */
export const readPosition = (callbacks: { geoSuccess: Steps; geoError: Steps }) =>
  getLocation(
    {
      desiredAccuracy: 'highAccuracy',
      permissionRequestTile: 'Tu ubicación',
      permissionRequestMessage: 'La usamos para encontrar tu dirección y la sucursal más cercana',
    },
    callbacks,
  );

// ---------- the centre of a map that the shopper moves

interface Centre {
  latitude: Value;
  longitude: Value;
}

/** Script code that treats places within about 5 m as equal, because maps round to whole pixels. */
const IS_AT = `
const isAt = (place, other) => ['latitude', 'longitude']
  .every((name) => Math.abs(Number((place || {})[name]) - Number(other[name])) < 0.00005);`;

/** The address in the values of the current page, with its coordinates. */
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
 * Runs `steps` if the page has the address of the place that the map shows. Otherwise, such as
 * right after a move, looks the address up again.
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
  /** Id of the text control that shows the address. */
  address: string;
  /** Id of the button to continue. If no address was found, pressing it repeats the lookup. */
  continueButton: string;
  more?: Steps;
  /** Fixed ids of the steps, see `withId`. */
  ids: { follow: string; lookUp: string; keep?: string; tell?: string; show?: string };
}

/** Looks up the address once the map has stopped, unless the page already has it. */
export const followMap = (move: MapMove) => {
  const centre = { latitude: event('latitude'), longitude: event('longitude') };
  return withId(
    move.ids.follow,
    debounce(
      { timeMilliSeconds: '2000' },
      { onActivated: [whenStillThere(move, centre, [lookUp(centre, move)])] },
    ),
  );
};

function lookUp(centre: Centre, { address, continueButton, more = [], ids, ...place }: MapMove) {
  const found = out(ids.lookUp, 'formattedAddress');
  return withId(
    ids.lookUp,
    geocoding(
      { ...centre },
      {
        success: [
          whenStillThere(place, centre, [
            withId(ids.keep, set('direccion', found)),
            set('latitude', centre.latitude),
            set('longitude', centre.longitude),
            withId(ids.tell, modify(address, 'text', found)),
            ...more,
            withId(ids.show, show(continueButton)),
          ]),
        ],
        error: [
          whenStillThere(place, centre, [
            modify(address, 'text', NO_ADDRESS),
            show(continueButton),
          ]),
        ],
      },
    ),
  );
}

/**
 * Runs `steps` only if the page is still on top and its map still at `centre`, because addresses
 * arrive seconds after a move. Also skips a place whose address the page already has: the shopper
 * may have corrected it.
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

/** Looks up the address of the place that the map shows now. */
export const findAddressAgain = (move: MapMove) => {
  const id = lookUpId(move.map);
  const asked = recordId(`place under ${move.map}`);
  return withId(
    id,
    ifEmpty(control(move.map, 'region'), undefined, [
      withId(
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
