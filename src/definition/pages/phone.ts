import { phoneCheck, showPrefixes } from '../account/phoneCheck';
import { ownName } from '../account/profile';
import { custom, given, on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { phoneForm } from '../pieces/phoneForm';
import { hide, modify, openLoader, show, when } from '../steps';

const form = controls.phone;

/** Apple may keep the name to itself. */
const hideNameFromApple = given(
  'func_cMGQREXQRczbZo71J2KFTy',
  when(custom('login'), '==', 'Apple', [
    hide(form.nameBlock),
    modify(form.name, 'value', 'Cliente Apple'),
  ]),
);

export const page = phoneForm(pages.phone, {
  controls: form,
  events: [
    on(
      'onFirstLoad',
      modify(form.name, 'value', ownName),
      modify(form.number, 'value', ''),
      ...showPrefixes(form.prefix, [
        'func_vHbAYBqCCCYN6z5KmXm2U1',
        'func_fQQP4j3Fs1oNoUAXzy746f',
        'func_kpJHeSBW9xwWVwRgHZmr2a',
      ]),
      show(form.nameBlock), // the member before may have come with Apple
      hideNameFromApple,
    ),
  ],
  onSend: [
    openLoader(),
    ...phoneCheck(form, ['func_bDQoPLxDMzgRZmhr4kPfh4', 'func_aEDSfzSBAMVk6p6NpaFSRd']),
  ],
});
