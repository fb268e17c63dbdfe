import {
  call,
  compute,
  control,
  custom,
  dbPath,
  give,
  given,
  input,
  item,
  itemId,
  on,
  result,
  run,
  userId,
  type Steps,
  type Values,
} from '../author';
import { controls } from '../controlIds';
import { confirmationAlert, deleteDataDB, getDataDB } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  back,
  closeLoader,
  fillList,
  hide,
  openLoader,
  push,
  replace,
  show,
  toast,
  when,
} from '../steps';
import type { EntryVar } from '../types';

import { showFailure, tryAgain } from './branch';

const { address, body, edit, empty, failed, heading, label, list, mark, remove } =
  controls.addresses;

/** The current address stands out from the others. */
const highlight = (id: string, answerId: string) =>
  given(
    id,
    call(
      processes.addressColour,
      { List_item_id: itemId, direccion_default: custom('direccion_default') },
      { onColor: [given(answerId, give(result()))] },
    ),
  );

const fill = fillList(
  result(),
  {
    page: pages.addresses,
    list,
    reverse: true,
    controls: {
      [body]: {
        props: {
          'style|borderColor': compute(
            highlight('ARW2qtu26WTgJ5eAUoN24', '7tVLbo4mwb2gCvama2UqP4'),
          ),
        },
        events: [on('onPress', run('ifg7iAYstGYLU3Km5CzXpE'), run('3apSBXrJoBddcnqDhj4f7g'))],
      },
      [label]: { props: { text: item('nombre') } },
      [address]: { props: { text: item('direccion') } },
      [mark]: {
        props: {
          'style|color': compute(
            highlight('func_ffz9EzFqDn7mXBxjF6e2rT', 'func_oRLUUfuMr4zWMDHfeZxZee'),
          ),
        },
      },
      [edit]: { events: [on('onPress', run('func_ixPWpt44HGBzwwhVa55aSz'))] },
      [remove]: { events: [on('onPress', run('func_x57ZWxWgfVgPG21qmkvp2w'))] },
    },
  },
  [
    // a list that shows before it is filled would be blank
    given(
      '3Hi9uXzZ6yr4W3eGUh4cev',
      call(processes.showControl, { Control: control(list), isHidden: false }),
    ),
    call(processes.hideLoader),
  ],
);

const savedAddresses = given(
  'func_fffAiiv6yGiSiphXz9Bper',
  getDataDB(
    { pathOnDb: dbPath(['Direcciones', userId], ['Direcciones']), isRealTime: true },
    {
      successProcess: [
        hide(empty),
        show(heading),
        given('func_dMiNffKL25EBFzKWysVpAN', fill, 'Generar lista de direcciones'),
      ],
      onNoData: [
        hide(heading),
        given('iE8bzE2Kc5EsnmLf1K9TZL', hide(list)),
        show(empty),
        closeLoader(),
      ],
      errorProcess: [hide(heading), ...showFailure(list, failed)],
      onEnd: [closeLoader()],
    },
  ),
  'Consultar direcciones del usuario',
);

// ---------- what a press on an address does

const place = {
  direccion: item('direccion'),
  latitude: item('latitude'),
  longitude: item('longitude'),
};
const remarks = { notas: item('notes'), referencias: item('referencias') };

const choose = given(
  '3apSBXrJoBddcnqDhj4f7g',
  call(
    processes.updateAddress,
    { ...place, ...remarks, customData: 'ok', direccionID: itemId },
    {
      Guardado: [
        call(processes.hideLoader),
        when(input('cart_process'), '==', true, [back()], [replace(pages.member)]),
      ],
    },
  ),
);

/** Under the names of today and under the older ones. */
const openForEditing = (more: Values = {}) =>
  push(pages.savedAddress, {
    ...place,
    ...remarks,
    Direccion: item('direccion'),
    Direcciones_guardadas: true,
    direcciones_guardadas: true,
    etiqueta: item('nombre'),
    nombre: item('nombre'),
    id_direccion: itemId,
    'negocio id': itemId,
    latitud: item('latitude'),
    ...more,
  });

const deleteAddress: Steps = [
  given(
    'func_x57ZWxWgfVgPG21qmkvp2w',
    confirmationAlert(
      {
        title: '¿Deseas eliminar esta dirección?',
        subtitle: item('direccion'),
        acceptText: 'Si',
        cancelText: 'No',
      },
      { onAccept: [openLoader(), run('func_uEfcxACgFh89LC64jqXNxV')] },
    ),
  ),
  given(
    'func_uEfcxACgFh89LC64jqXNxV',
    deleteDataDB(
      { updates: dbPath(['Direcciones', userId], ['Direcciones', itemId]) },
      {
        sucessProcess: [closeLoader(), toast('Dirección eliminada')],
        errorProcess: [tryAgain],
      },
    ),
  ),
];

// ---------- older forms of the same, which no page starts

const joined = (...parts: EntryVar[]): EntryVar => ({
  source: 'tagsString',
  joiner: '/',
  subPath: parts,
});
const collection: EntryVar = { source: 'string', value: 'Direcciones' };

const olderForms: Steps = [
  given(
    'func_fj9RbamraA7MP3RTTjUUhk',
    deleteDataDB({ updates: joined(collection, userId, collection, itemId) }),
  ),
  highlight('b7uwKsLFnMG9BuUPxTcXSK', 'efANRQ1dLD7totvET2Mjgv'),
  highlight('func_bRXL1Cm7kumFCU6bRgqC1X', 'func_ofKDnc6V6gjnntDCzy8dN1'),
  given(
    'func_semnnyPxSgNU4otSCM4Z9m',
    call(
      processes.updateAddress,
      { ...place, ...remarks, distancia: item('distancia') },
      { Guardado: [closeLoader()] },
    ),
  ),
];

export const handlers: Steps = [
  savedAddresses,
  given('ifg7iAYstGYLU3Km5CzXpE', openLoader()),
  choose,
  given(
    'func_ixPWpt44HGBzwwhVa55aSz',
    when(
      input('cart_process'),
      '==',
      true,
      [openForEditing({ cart_process: true })],
      [openForEditing()],
    ),
  ),
  ...deleteAddress,
  ...olderForms,
];
