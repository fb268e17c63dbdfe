import { hideNameFromApple, phoneCheck, showPrefixes } from '../account/phoneCheck';
import { ownName } from '../account/profile';
import { phoneForm } from '../components/phoneForm';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import { modify, openLoader, show } from '../steps';

const form = controls.phone;

export const page = phoneForm(pages.phone, {
  controls: form,
  events: [
    on(
      'onFirstLoad',
      modify(form.name, 'value', ownName),
      modify(form.number, 'value', ''),
      ...showPrefixes(form.prefix, {
        countries: 'func_vHbAYBqCCCYN6z5KmXm2U1',
        list: 'func_fQQP4j3Fs1oNoUAXzy746f',
        fill: 'func_kpJHeSBW9xwWVwRgHZmr2a',
      }),
      show(form.nameBlock), // may still be hidden after an earlier sign-in with Apple
      hideNameFromApple,
    ),
  ],
  onSend: [
    openLoader(),
    ...phoneCheck(form, {
      join: 'func_bDQoPLxDMzgRZmhr4kPfh4',
      keep: 'func_aEDSfzSBAMVk6p6NpaFSRd',
    }),
  ],
});
