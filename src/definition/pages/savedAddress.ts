import { correctOnMap, saveSavedAddress, showSavedAddress } from '../branches/addressForms';
import {
  bottomBar,
  button,
  icon,
  pageStyle,
  pressedByEnter,
  row,
  scroll,
  text,
  topBar,
  view,
} from '../components/elements';
import { namedField } from '../components/field';
import { placeMap } from '../components/place';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { openLoader } from '../steps';

const { address, map, nombre, notes, referencias, save } = controls.savedAddress;

export const page: PageSource = {
  id: pages.savedAddress,
  tag: 'page',
  avoidKeboard: true,
  style: pageStyle(),
  topNavigationBar: topBar('Editar dirección'),
  events: [on('onLoad', showSavedAddress)],
  controls: [
    scroll(
      { absolute: { top: 0, right: 0, bottom: 84, left: 0 } },
      view(
        { height: 200 },
        placeMap(map, { isDisabled: true }),
        view(
          {
            absolute: { top: 0, right: 0, bottom: 0, left: 0 },
            events: [on('onPress', ...correctOnMap)],
          },
          row(
            {
              absolute: { right: 12, bottom: 12 },
              height: 36,
              radius: 18,
              padding: [0, 14, 0, 10],
              background: 'white',
              shadow: 'card',
            },
            icon('edit', { size: 18, color: 'primary.500', margin: [0, 6, 0, 0] }),
            text('Corregir en el mapa', { size: 14, bold: true, color: 'primary.500' }),
          ),
        ),
      ),
      view(
        { padding: [20, 16, 24, 16] },
        row(
          { align: 'start' },
          icon('place', { color: 'primary.500' }),
          text('', { id: address, bold: true, margin: [2, 24, 0, 8] }),
        ),
        ...namedField('Nombre', {
          top: 20,
          id: nombre,
          hint: 'Ej. Casa',
          icon: 'bookmark_border',
          next: notes,
        }),
        ...namedField('Notas para la entrega', {
          top: 16,
          id: notes,
          hint: 'Ej. tocar el timbre',
          icon: 'edit',
          next: referencias,
        }),
        ...namedField('Referencias', {
          top: 16,
          id: referencias,
          hint: 'Ej. portón azul, entre calles',
          icon: 'explore',
          submit: save,
        }),
      ),
    ),
    bottomBar(
      button('Guardar', {
        isGuarded: true,
        width: '100%',
        ...pressedByEnter(save, [openLoader(), ...saveSavedAddress]),
      }),
    ),
  ],
};
