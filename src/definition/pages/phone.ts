import { firstPhoneCheck } from '../account/phoneCheck';
import { memberName, on, run } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { modify, openLoader, show } from '../steps';

import { phoneForm } from './phoneForm';

const { name, nameBlock, number } = controls.phone;

export const page = phoneForm(pages.phone, {
  controls: controls.phone,
  events: [
    on(
      'onFirstLoad',
      modify(name, 'value', memberName),
      modify(number, 'value', ''),
      run('func_vHbAYBqCCCYN6z5KmXm2U1'),
      run('func_fQQP4j3Fs1oNoUAXzy746f'),
      run('func_kpJHeSBW9xwWVwRgHZmr2a'),
      show(nameBlock), // hidden for members who came with Apple
      run('func_cMGQREXQRczbZo71J2KFTy'),
    ),
  ],
  send: [openLoader(), ...firstPhoneCheck],
});
