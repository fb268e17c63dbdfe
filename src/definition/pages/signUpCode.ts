import { cancelSignUp } from '../account/logIn';
import { sendAgain } from '../account/phoneProof';
import { confirmSignUp, readCodeFromMessage } from '../account/signUp';
import { topBar } from '../components/elements';
import { codeField, formPage } from '../components/form';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, openLoader } from '../steps';

const { code, confirm, hint } = controls.signUpCode;

export const page: PageSource = {
  id: pages.signUpCode,
  topNavigationBar: topBar(''),
  events: [
    on('onFirstLoad', modify(code, 'value', ''), modify(code, 'focus', true)),
    on('onLoad', ...readCodeFromMessage),
  ],
  ...formPage(
    {
      iconName: 'sms',
      title: 'Confirma tu teléfono',
      hint: 'Escribe el código de 6 dígitos que te enviamos por SMS.',
      action: { label: 'Confirmar', id: confirm, onPress: confirmSignUp },
      wayOut: { label: 'Cancelar registro', onPress: cancelSignUp },
    },
    ...codeField({
      id: code,
      hintId: hint,
      confirm,
      // waits for an SMS again, because `readCodeFromMessage` only reads one
      sendAgain: [openLoader(), ...readCodeFromMessage, ...sendAgain],
    }),
  ),
};
