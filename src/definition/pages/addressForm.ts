import { saveAddressForm, showAddressForm } from '../branches/addressForms';
import { followFormMap } from '../branches/addressPicking';
import { addressTexts } from '../branches/addressRecord';
import { whenAddressIsKnown } from '../branches/position';
import { toggleBottomMenu } from '../builtInFunctions';
import {
  button,
  icon,
  pageStyle,
  pressedByEnter,
  row,
  sheet,
  text,
  topBar,
  view,
} from '../components/elements';
import { field } from '../components/field';
import { placeMap } from '../components/place';
import { controls } from '../controlIds';
import { event, input, memberData, on, type Steps } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { closeSheet, ifEmpty, modify, openLoader, set, when } from '../steps';

const { address, map, nombre, notes, referencias, save, selectLocation, sheetAddress } =
  controls.addressForm;

/** For a new address, clears the texts that were typed for the last one. */
const emptyFields: Steps = [
  when(
    input('direcciones_guardadas'),
    '!=',
    true,
    addressTexts.map(({ saved }) => modify(controls.addressForm[saved], 'value', '')),
  ),
];

/** Without a position, starts the map at the member's address, not in the middle of the country. */
const startAtHome: Steps = [
  ifEmpty(input('latitude'), [
    modify(address, 'text', 'Mueve el mapa hasta tu puerta'),
    modify(map, 'region.latitude', memberData('latitude')),
    modify(map, 'region.longitude', memberData('longitude')),
  ]),
];

export const page: PageSource = {
  id: pages.addressForm,
  tag: 'page',
  avoidKeboard: true,
  style: pageStyle(),
  topNavigationBar: topBar('Ubica tu dirección'),
  events: [
    on('onLoad', showAddressForm, ...startAtHome),
    // closes the sheet if an earlier visit has left it open
    on('onFirstLoad', closeSheet, ...emptyFields),
  ],
  controls: [
    view(
      { absolute: { top: 0, right: 0, bottom: 148, left: 0 } },
      placeMap(map, {
        showCurrentLocationPointer: true,
        events: [on('onRegionChangeComplete', followFormMap)],
      }),
    ),
    view(
      {
        foot: true,
        absolute: { right: 0, bottom: 0, left: 0 },
        height: 148,
        padding: [16, 16, 16, 16],
        background: 'white',
        justify: 'between',
        shadow: 'bottomBar',
      },
      row(
        { align: 'start' },
        icon('place', { color: 'primary.500' }),
        text('', { id: address, bold: true, margin: [2, 24, 0, 8], numberOfLines: 2 }),
      ),
      button('Seleccionar ubicación', {
        id: selectLocation,
        onPress: [whenAddressIsKnown(map, [toggleBottomMenu({ close: false })])],
      }),
    ),
  ],
  bottomMenuSheet: sheet(
    'Guarda tu dirección',
    field({
      id: sheetAddress,
      hint: 'Calle y número',
      icon: 'place',
      next: nombre,
      events: [on('onChange', set('direccion', event()))],
    }),
    field({
      id: nombre,
      hint: 'Nombre, ej. Casa',
      icon: 'bookmark_border',
      next: notes,
      margin: [12, 0, 0, 0],
    }),
    field({
      id: notes,
      hint: 'Notas, ej. tocar el timbre',
      icon: 'edit',
      next: referencias,
      margin: [12, 0, 0, 0],
    }),
    field({
      id: referencias,
      hint: 'Referencias, ej. portón azul',
      icon: 'explore',
      submit: save,
      margin: [12, 0, 0, 0],
    }),
    button('Guardar dirección', {
      isGuarded: true,
      margin: [16, 0, 4, 0],
      ...pressedByEnter(save, [whenAddressIsKnown(map, [openLoader(), saveAddressForm])]),
    }),
  ),
};
