import { confirmPhone } from '../account/phoneCheck';
import { sendAgain } from '../account/phoneProof';
import { topBar } from '../components/elements';
import { codeField, formPage } from '../components/form';
import { controls } from '../controlIds';
import { on, withId } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, openLoader } from '../steps';

const { code, confirm, hint } = controls.phoneCode;

export const page: PageSource = {
  id: pages.phoneCode,
  topNavigationBar: topBar(''),
  events: [
    on('onLoad', withId('func_3PJ2gM8MLUzh4S9Aer29hb', modify(code, 'value', ''))),
    on('onFirstLoad', modify(code, 'focus', true)),
  ],
  ...formPage(
    {
      iconName: 'sms',
      title: 'Confirma tu teléfono',
      hint: 'Escribe el código de 6 dígitos que te enviamos por SMS.',
      action: { label: 'Confirmar', id: confirm, onPress: confirmPhone },
    },
    ...codeField({
      id: code,
      hintId: hint,
      confirm,
      sendAgain: [openLoader(), ...sendAgain],
    }),
  ),
};
