import { confirmPhone } from '../account/phoneCheck';
import { sendAgain } from '../account/phoneProof';
import { given, on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, openLoader } from '../steps';

import { codeField, formPage } from './formPieces';
import { topBar } from './pieces';

const { code, hint } = controls.phoneCode;

export const page: PageSource = {
  id: pages.phoneCode,
  topNavigationBar: topBar(''),
  events: [on('onLoad', given('func_3PJ2gM8MLUzh4S9Aer29hb', modify(code, 'value', '')))],
  ...formPage(
    {
      mark: 'sms',
      title: 'Confirma tu teléfono',
      hint: 'Escribe el código de 6 dígitos que te enviamos por SMS.',
      action: { label: 'Confirmar', onPress: confirmPhone },
    },
    ...codeField(code, hint, [openLoader(), ...sendAgain]),
  ),
};
