import { MEXICO } from '../account/phoneNumber.script';
import { startSignUp } from '../account/signUp';
import { topBar } from '../components/elements';
import { field } from '../components/field';
import { emailField, formPage, hidePassword, passwordField } from '../components/form';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, openLoader } from '../steps';

const { email, name, password, phone, send } = controls.signUp;

export const page: PageSource = {
  id: pages.signUp,
  topNavigationBar: topBar(''),
  events: [
    on(
      'onFirstLoad',
      modify(name, 'value', ''),
      modify(phone, 'value', MEXICO),
      modify(email, 'value', ''),
      modify(password, 'value', ''),
      ...hidePassword(password),
    ),
  ],
  ...formPage(
    {
      iconName: 'person_add',
      title: 'Crea tu cuenta',
      hint: 'Te enviaremos un código por SMS para confirmar tu teléfono.',
      action: { label: 'Continuar', id: send, onPress: [openLoader(), ...startSignUp] },
    },
    field({
      id: name,
      hint: 'Nombre completo',
      icon: 'person_outline',
      autoComplete: 'name',
      next: phone,
    }),
    field({
      id: phone,
      value: MEXICO,
      hint: 'Teléfono',
      icon: 'phone',
      keyboardType: 'phone-pad',
      autoComplete: 'tel',
      next: email,
      margin: [12, 0, 0, 0],
    }),
    emailField({
      id: email,
      next: password,
      margin: [12, 0, 0, 0],
    }),
    passwordField({
      id: password,
      hint: 'Contraseña, 8 o más',
      autoComplete: 'new-password',
      submit: send,
      eye: 'func_2JSCq7uLRsnq26p6HfKFAe',
    }),
  ),
};
