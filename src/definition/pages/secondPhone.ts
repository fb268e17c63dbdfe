import { phoneCheck, showPrefixes } from '../account/phoneCheck';
import { ownName } from '../account/profile';
import { phoneForm } from '../components/phoneForm';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import { modify, openLoader } from '../steps';

const form = controls.secondPhone;

/**
 * Asks members who signed in with Google on an iPhone for their phone number. All others use the
 * page `phone`.
 */
export const page = phoneForm(pages.secondPhone, {
  controls: form,
  events: [
    on(
      'onFirstLoad',
      modify(form.name, 'value', ownName),
      modify(form.number, 'value', ''),
      ...showPrefixes(form.prefix),
    ),
  ],
  onSend: [openLoader(), ...phoneCheck(form)],
});
