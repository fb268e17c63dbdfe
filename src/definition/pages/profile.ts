import { askToDeleteAccount } from '../account/logIn';
import { changePhone, saveProfile, showProfile } from '../account/profile';
import {
  bottomButtons,
  button,
  pageStyle,
  pressedByEnter,
  row,
  scroll,
  textButton,
  topBar,
  view,
} from '../components/elements';
import { namedField } from '../components/field';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { openLoader } from '../steps';

const { name, phone, save } = controls.profile;

export const page: PageSource = {
  id: pages.profile,
  tag: 'page',
  avoidKeboard: true,
  style: pageStyle(),
  topNavigationBar: topBar('Mis datos'),
  events: [on('onFirstLoad', ...showProfile)],
  controls: [
    scroll(
      { absolute: { top: 0, right: 0, bottom: 132, left: 0 } },
      view(
        { padding: [16, 24] },
        ...namedField('Nombre completo', {
          id: name,
          hint: 'Nombre completo',
          icon: 'person_outline',
          autoComplete: 'name',
          next: phone,
        }),
        ...namedField('Teléfono', {
          top: 16,
          id: phone,
          hint: 'Teléfono',
          icon: 'phone',
          keyboardType: 'phone-pad',
          autoComplete: 'tel',
          submit: save,
        }),
        row(
          { justify: 'end' },
          textButton('Cambiar teléfono', { onPress: [openLoader(), ...changePhone] }),
        ),
      ),
    ),
    bottomButtons(
      button('Guardar', {
        isGuarded: true,
        ...pressedByEnter(save, [openLoader(), ...saveProfile]),
      }),
      textButton('Eliminar mi cuenta', {
        color: 'black.600',
        margin: [8, 0, 0, 0],
        onPress: askToDeleteAccount,
      }),
    ),
  ],
};
