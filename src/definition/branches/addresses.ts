import { confirmationAlert, deleteDataDB, getDataDB } from '../builtInFunctions';
import { isSame } from '../components/choice';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  call,
  compute,
  dbPath,
  input,
  item,
  itemId,
  memberData,
  on,
  result,
  returnValue,
  userId,
  withCustomName,
  withId,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  askToTryAgain,
  back,
  callShow,
  closeLoader,
  endWithToast,
  fillList,
  hide,
  openLoader,
  push,
  replace,
  show,
  when,
} from '../steps';

import { driverTexts, mapTexts, type SavedAddress } from './addressRecord';

const { address, body, edit, empty, failed, heading, label, list, mark, remove } =
  controls.addresses;

const place = (member: keyof SavedAddress) => item(member);

export const itemPlace = {
  direccion: place('direccion'),
  latitude: place('latitude'),
  longitude: place('longitude'),
  ...mapTexts(driverTexts, ({ saved, page }) => [page, place(saved)]),
};

export const chooseAddress = withId(
  '3apSBXrJoBddcnqDhj4f7g',
  call(
    processes.updateAddress,
    { ...itemPlace, customData: 'ok', direccionID: itemId },
    {
      Guardado: [
        closeLoader(),
        when(input('cart_process'), '==', true, [back()], [replace(pages.member)]),
      ],
    },
  ),
);

export const showAddresses = readForPage(
  { waiting: list, failed },
  withId(
    'func_fffAiiv6yGiSiphXz9Bper',
    getDataDB(
      { pathOnDb: dbPath(['Direcciones', userId], ['Direcciones']), isRealTime: true },
      {
        successProcess: [
          hide(empty),
          withCustomName('Mostrar texto Ubicaciones guardadas', show(heading)),
          withId('func_dMiNffKL25EBFzKWysVpAN', fillAddresses(), 'Generar lista de direcciones'),
        ],
        onNoData: [
          withCustomName('Ocultar texto Ubicaciones guardadas', hide(heading)),
          withId('iE8bzE2Kc5EsnmLf1K9TZL', hide(list)),
          show(empty),
          closeLoader(),
        ],
        onEnd: [closeLoader()],
      },
    ),
    'Consultar direcciones del usuario',
  ),
);

function fillAddresses() {
  return fillList(
    result(),
    {
      page: pages.addresses,
      list,
      reverse: true,
      controls: {
        [body]: {
          props: {
            isChosen: isSame(memberData('direccion_default'), itemId),
            'style|borderColor': compute(
              highlight('ARW2qtu26WTgJ5eAUoN24', '7tVLbo4mwb2gCvama2UqP4'),
            ),
          },
          events: [on('onPress', withId('ifg7iAYstGYLU3Km5CzXpE', openLoader()), chooseAddress)],
        },
        [label]: { props: { text: place('nombre') } },
        [address]: { props: { text: place('direccion') } },
        [mark]: {
          props: {
            'style|color': compute(
              highlight('func_ffz9EzFqDn7mXBxjF6e2rT', 'func_oRLUUfuMr4zWMDHfeZxZee'),
            ),
          },
        },
        [edit]: { events: [on('onPress', editAddress())] },
        [remove]: { events: [on('onPress', askToDelete())] },
      },
    },
    [
      // shows the list only now, because it would be blank without items
      withId('3Hi9uXzZ6yr4W3eGUh4cev', callShow(list)),
      closeLoader(),
    ],
  );
}

/** Computes the colour of a list item, which highlights the current address. */
export function highlight(id: string, answerId: string) {
  return withId(
    id,
    call(
      processes.addressColour,
      { List_item_id: itemId, direccion_default: memberData('direccion_default') },
      { onColor: [withId(answerId, returnValue(result()))] },
    ),
  );
}

// ---------- editing and deleting

function editAddress() {
  const savedAddress = {
    ...itemPlace,
    direcciones_guardadas: true,
    etiqueta: place('nombre'),
    id_direccion: itemId,
    // the same values under older names: only the forms in `unused` still read some of them
    Direccion: place('direccion'),
    Direcciones_guardadas: true,
    latitud: place('latitude'),
    'negocio id': itemId,
    nombre: place('nombre'),
  };
  return withId(
    'func_ixPWpt44HGBzwwhVa55aSz',
    when(
      input('cart_process'),
      '==',
      true,
      [push(pages.savedAddress, { ...savedAddress, cart_process: true })],
      [push(pages.savedAddress, savedAddress)],
    ),
  );
}

function askToDelete() {
  return withId(
    'func_x57ZWxWgfVgPG21qmkvp2w',
    confirmationAlert(
      {
        title: '¿Deseas eliminar esta dirección?',
        subtitle: place('direccion'),
        acceptText: 'Si',
        cancelText: 'No',
      },
      { onAccept: [openLoader(), deleteAddress()] },
    ),
  );
}

function deleteAddress() {
  return withId(
    'func_uEfcxACgFh89LC64jqXNxV',
    deleteDataDB(
      { updates: dbPath(['Direcciones', userId], ['Direcciones', itemId]) },
      { sucessProcess: [endWithToast('Dirección eliminada')], errorProcess: [askToTryAgain] },
    ),
  );
}
