import {
  call,
  control,
  currentPage,
  event,
  given,
  input,
  object,
  out,
  result,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { debounce, geocoding, getLocation, setPageValue } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  back,
  closeLoader,
  modify,
  push,
  replace,
  replaceTop,
  runScript,
  show,
  toast,
  when,
} from '../steps';

const { addressForm, addressSearch, deliveryLocation } = controls;

// ---------- where the device is

const HERE = 'func_87vsZXRaQTRsuitaHiPFZv';
const ADDRESS_HERE = 'func_pkhuDbkiW5ZtkxP1xpGkhN';

const readPosition = {
  desiredAccuracy: 'highAccuracy',
  permissionRequestTile: 'Tu ubicación',
  permissionRequestMessage: 'La usamos para encontrar tu dirección y la sucursal más cercana',
};

const here = {
  direccion: out(ADDRESS_HERE, 'formattedAddress'),
  latitude: out(HERE, 'latitude'),
  longitude: out(HERE, 'longitude'),
  direcciones_guardadas: false,
};

const formFromDevice = when(
  input('cart_process'),
  '==',
  true,
  [
    given(
      'func_wpJKLLECsZcRPqxqJcAv88',
      replaceTop(pages.addressForm, { ...here, cart_process: true }),
    ),
  ],
  [
    push(pages.addressForm, {
      ...here,
      Direccion: here.direccion,
      Direcciones_guardadas: false,
      latitud: here.latitude,
    }),
  ],
);

const fromDevice: Steps = [
  given(
    HERE,
    getLocation(readPosition, {
      geoError: [call(processes.alert, { Mensaje: 'No pudimos leer tu ubicación' })],
      geoSuccess: [
        given(
          ADDRESS_HERE,
          geocoding(
            { latitude: result('latitude'), longitude: result('longitude') },
            { error: [closeLoader()], success: [closeLoader(), formFromDevice] },
          ),
        ),
      ],
    }),
  ),
  given(
    'func_js5idcHWEZhUVEKNQMHekA',
    getLocation(readPosition, {
      geoSuccess: [
        replace(pages.deliveryLocation, {
          latitude: result('latitude'),
          longitude: result('longitude'),
        }),
        given('func_wnP1pzdm54J5CX4PnnqW9M', closeLoader()),
      ],
      geoError: [replace(pages.manualAddress), closeLoader()],
    }),
  ),
];

// ---------- a place that the shopper searched

const found = {
  direccion: event('formattedAddress'),
  latitude: event('location.latitude'),
  longitude: event('location.longitude'),
  direcciones_guardadas: false,
};
const emptySearch = modify(addressSearch.place, 'value', false);

const fromSearch = given(
  'func_3KsBjDPiuAu7XLxXktYRbW',
  when(
    input('cart_process'),
    '==',
    true,
    [replaceTop(pages.addressForm, { ...found, cart_process: input('cart_process') }), emptySearch],
    [
      push(pages.addressForm, { ...found, Direccion: found.direccion, latitud: found.latitude }),
      emptySearch,
    ],
  ),
);

// ---------- other ways between the pages

const fromMap = given(
  'func_nf6FeGCrCRFck5RSFH5znS',
  when(
    input('cart_process'),
    '==',
    true,
    [
      replaceTop(pages.addressForm, {
        cart_process: input('cart_process'),
        direcciones_guardadas: false,
      }),
    ],
    [push(pages.addressForm, { Direcciones_guardadas: false, direcciones_guardadas: false })],
  ),
);

const leave = given(
  'func_jWg638fZUmzwQqG9xSPQat',
  when(input('cart_process'), '==', true, [replaceTop(pages.addresses)], [back()]),
  'Comparar si viene del proceso del carrito',
);

// ---------- the centre of a map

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

interface MapMove {
  id: string;
  address: string;
  page: string;
  map: string;
  steps: (address: Value) => Steps;
}

const afterMove = ({ id, address, page, map, steps }: MapMove) =>
  given(
    id,
    debounce(
      { timeMilliSeconds: '2000' },
      {
        onActivated: [
          given(
            address,
            geocoding(centre, {
              success: [whenStillThere(page, map, steps(out(address, 'formattedAddress')))],
            }),
          ),
        ],
      },
    ),
  );

const keepCentre: Steps = [
  setPageValue({ key: 'latitude', value: centre.latitude }),
  setPageValue({ key: 'longitude', value: centre.longitude }),
];

export const handlers: Steps = [
  ...fromDevice,
  fromSearch,
  fromMap,
  leave,
  afterMove({
    id: 'func_amXCVGc7HiobSPMwbDF87j',
    address: 'func_2mftY2Ejr3Zhzb2pe56MSb',
    page: pages.addressForm,
    map: addressForm.map,
    steps: (address) => [
      modify(addressForm.address, 'text', address),
      setPageValue({ key: 'direccion', value: address }),
      ...keepCentre,
      modify(addressForm.sheetAddress, 'value', input('direccion')),
      given('func_xvs2rbkuhBZ6YaLwPptdQk', show(addressForm.selectLocation)),
    ],
  }),
  afterMove({
    id: 'func_mQk46XuWxT8eoZzn7pK3Tf',
    address: 'func_85yFMpLtHMfuRPjLTVWDh8',
    page: pages.deliveryLocation,
    map: deliveryLocation.map,
    steps: (address) => [
      given('func_wCYPbycw2X43JgrxRDSeAs', setPageValue({ key: 'direccion', value: address })),
      ...keepCentre,
      given('func_v9RgXP1hdbyRU95M1d8B3A', modify(deliveryLocation.address, 'text', address)),
      show(deliveryLocation.confirmBox),
    ],
  }),
];
