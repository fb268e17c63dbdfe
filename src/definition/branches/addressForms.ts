import { concat } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  as,
  compute,
  input,
  newUuid,
  out,
  result,
  returnValue,
  run,
  withCustomName,
  withId,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import {
  back,
  buildRecord,
  closeLoader,
  closeSheet,
  endWithAlert,
  hide,
  ifEmpty,
  inOrder,
  modify,
  push,
  replace,
  set,
  show,
  when,
} from '../steps';

import { addressTexts } from './addressRecord';
import {
  DISTANCE,
  emptyFields,
  makeCurrent,
  saveAddress,
  textsForPage,
  typedFields,
  withinReach,
  type Fields,
} from './saveAddress';

const { addressForm, savedAddress } = controls;

const position = { latitude: input('latitude'), longitude: input('longitude') };
const direccion = input('direccion');
const address = { direccion, ...position, distancia: out(DISTANCE, 'kilometers') };

const NEW_ADDRESS = 'id nuevo';

// ---------- the form with a movable map

const sheet: Fields = addressForm;

export const showAddressForm = withId(
  'func_jnuGCxBWqVZyoaAydVH7kA',
  whenEditing(
    [...showFormPlace(), ...showFields(sheet), show(addressForm.selectLocation)],
    [
      ...showFormPlace(),
      withId(
        'func_wnhVzMPUmrwd8rSRQJX8EH',
        // hides the button to go on until the map has a position to save
        ifEmpty(
          position.latitude,
          [hide(addressForm.selectLocation)],
          [show(addressForm.selectLocation)],
        ),
      ),
    ],
  ),
  'Si viene de direcciones guardadas',
);

function showFormPlace(): Steps {
  return [
    ...showPlace(addressForm.map, addressForm.address),
    modify(addressForm.sheetAddress, 'value', direccion),
  ];
}

export const saveAddressForm = withId(
  'func_3w67h21yJo1cMr7X9scx63',
  whenEditing(saveEdited(), saveNew()),
  'Si viene de direcicones guardadas',
);

function saveEdited() {
  const corrected = { direccion, ...position, ...textsForPage(sheet) };
  return inOrder(
    [
      withinReach({
        branch: 'func_bwJXkXmLWGSePBGRA11Jir',
        position,
        ids: {
          refused: 'func_v8D3jEbjGLFWa5WzYqsEyc',
          distance: 'func_fmtDWncjRfVW4LS4XEuobx',
          noRoute: 'func_wrk22CZB4hoJg6vxxERUBn',
          tooFar: 'func_vzNUZWsmAAFENio6jKXikf',
        },
      }),
      saveAddress({
        id: 'func_fa4qvXpTXGixBELGbqbwyT',
        addressId: input('id_direccion'),
        address: { ...address, ...typedFields(sheet) },
      }),
      makeCurrent({
        id: 'func_uNgoVCBh91RarY2FaWGybg',
        direccion,
        position,
        fields: sheet,
        more: { direccionID: input('id_direccion') },
      }),
    ],
    [
      as('corrected', buildRecord(corrected)),
      closeLoader(),
      closeSheet,
      ...emptyFields(sheet),
      back(),
      // shows the corrected values on the saved address's page, which still has the old ones
      ...Object.keys(corrected).map((name) => set(name, out('corrected', name))),
      run('func_pPFT6CNdXpC9pGCxGitnGE'),
    ],
  );
}

function saveNew() {
  return inOrder(
    [
      withinReach({
        branch: 'func_9W3HQiuAuCaRKEt7HNkEzB',
        position,
        ids: { distance: 'func_oMjsdSxSWGhnaHVbJeuQHS', test: 'func_vuaEaKJygq5oi7ohfwo1iZ' },
      }),
      chooseId,
      saveAddress({
        id: 'func_nKxBkX6Q6kUu4GLNZLhH2P',
        addressId: input(NEW_ADDRESS),
        address: { ...address, ...typedFields(sheet) },
        failed: [endWithAlert('Error', result())],
      }),
      makeCurrent({
        id: 'func_7PzTgtmR6brg2gqxXg8FiL',
        direccion,
        position,
        fields: sheet,
        more: { direccionID: input(NEW_ADDRESS) },
      }),
    ],
    [
      closeLoader(),
      closeSheet,
      ...emptyFields(sheet),
      when(
        input('cart_process'),
        '==',
        true,
        // goes back past the address list, to the page that needed an address
        [withId('func_hLUXXoGwPEriCtC3wxHooH', back()), back()],
        [withId('func_vaCtMCGRYLAFg2KKj5YdC3', replace(pages.member))],
      ),
    ],
  );
}

// ---------- the form of a saved address

const form: Fields = savedAddress;

export const showSavedAddress = withId(
  'func_pPFT6CNdXpC9pGCxGitnGE',
  whenEditing(
    [
      ...showPlace(savedAddress.map, savedAddress.address, 'func_vgc5jNch7gaVS6AMPkgXUs'),
      ...showFields(form),
    ],
    showPlace(savedAddress.map, savedAddress.address),
  ),
  'Si viene de direcciones guardadas',
);

/** The values that the address pages pass to each other. */
export const addressContext = Object.fromEntries(
  [
    'cart_process',
    'direccion',
    'direcciones_guardadas',
    'id_direccion',
    'latitude',
    'longitude',
  ].map((name) => [name, input(name)]),
);

/**
 * Opens the form with the map. First stores the typed texts as values of the current page, which
 * refills its fields from them when the member returns.
 */
export const correctOnMap: Steps = [
  ...Object.entries(textsForPage(form)).map(([name, text]) => set(name, text)),
  withId(
    'func_cAZMtyai1woPMYYZr4e6DS',
    push(pages.addressForm, { ...addressContext, ...textsForPage(form) }),
  ),
];

const SAVED_ID = 'rgtFvsbfwyKmNiET9d68H';

export const saveSavedAddress = inOrder(
  [
    withinReach({
      branch: 'func_wQgJDjLGr2Wsb5yowyJ3X8',
      position,
      ids: { distance: 'func_sMCphDvy9QCrJcpZDhYuhx', test: 'func_qhHY1G14avBDLSWbHsvQim' },
    }),
    chooseId,
    keepId,
    saveAddress({
      id: 'func_iioZkHZ8mXBiVuZeog8Njn',
      addressId: compute(
        withId(
          'func_2f7HuAJFevKu2JK9PoJ8Mj',
          whenEditing([returnValue(input('id_direccion'))], [returnValue(out(SAVED_ID))]),
          'Si viene de direcicones guardadas',
        ),
      ),
      address: { ...address, ...typedFields(form) },
    }),
    makeCurrent({
      id: 'func_b7iN44r9HgGTdpSCgAYJGP',
      direccion,
      position,
      fields: form,
      more: { direccionID: out(SAVED_ID) },
    }),
  ],
  [
    closeLoader(),
    ...emptyFields(form),
    when(
      input('cart_process'),
      '==',
      true,
      [
        withId('func_obggFCYNZ1nhwd6BZvENCA', back()),
        withId('func_kH2uMpwTVQWkaHgqHeP1dL', back()),
      ],
      [replace(pages.member)],
    ),
  ],
);

function keepId(then: Steps): Steps {
  return [
    withId(
      SAVED_ID,
      concat({
        value1: compute(
          whenEditing([returnValue(input('id_direccion'))], [returnValue(input(NEW_ADDRESS))]),
        ),
      }),
    ),
    ...then,
  ];
}

// ---------- shared by both forms

function whenEditing(yes: Steps, no: Steps) {
  return when(input('direcciones_guardadas'), '==', true, yes, no);
}

function showPlace(map: string, text: string, latitudeId?: string): Steps {
  return [
    withCustomName('Doireccion', modify(text, 'text', direccion)),
    withId(latitudeId, modify(map, 'region.latitude', position.latitude), 'Mapa latitude'),
    withCustomName('Mapa longitude', modify(map, 'region.longitude', position.longitude)),
    withCustomName('zoom', modify(map, 'zoom', '0.007')),
  ];
}

function showFields(fields: Fields): Steps {
  return addressTexts.map(({ saved, page }) => modify(fields[saved], 'value', input(page)));
}

/** Creates the id of a new address only once: a retry must not save the address a second time. */
function chooseId(then: Steps): Steps {
  return [ifEmpty(input(NEW_ADDRESS), [set(NEW_ADDRESS, newUuid)]), ...then];
}
