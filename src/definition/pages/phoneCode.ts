import { confirmPhone } from '../account/profile';
import { sendAgain } from '../account/signUp';
import { on, run } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { openLoader } from '../steps';

import { codeField, formPage } from './formPieces';
import { topBar } from './pieces';

const { code, hint } = controls.phoneCode;

export const page: PageSource = {
  id: pages.phoneCode,
  topNavigationBar: topBar(''),
  events: [on('onLoad', run('func_3PJ2gM8MLUzh4S9Aer29hb'), run('func_5vgZbXyLcrUYiy7vLAtQh6'))],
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
