import { resetPassword } from '../account/logIn';
import { topBar } from '../components/elements';
import { emailField, formPage } from '../components/form';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, openLoader } from '../steps';

const { email, send } = controls.passwordReset;

export const page: PageSource = {
  id: pages.passwordReset,
  topNavigationBar: topBar(''),
  events: [on('onFirstLoad', modify(email, 'value', ''))],
  ...formPage(
    {
      iconName: 'lock_reset',
      title: 'Recupera tu contraseña',
      hint: 'Escribe tu correo y te enviaremos un enlace para elegir una nueva.',
      action: { label: 'Enviar', id: send, onPress: [openLoader(), ...resetPassword(email)] },
    },
    emailField({
      id: email,
      submit: send,
    }),
  ),
};
