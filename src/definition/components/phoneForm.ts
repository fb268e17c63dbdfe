import { cancelPhoneCheck } from '../account/logIn';
import type { controls } from '../controlIds';
import type { AuthoredEvent, Steps } from '../dsl';
import type { PageSource } from '../pageSource';

import { row, view } from './elements';
import { field, fieldLook } from './field';
import { formPage } from './form';
import { styleOf } from './look';

interface PhoneForm {
  controls: typeof controls.phone;
  events: AuthoredEvent<'onLoad' | 'onFirstLoad'>[];
  onSend: Steps;
}

/** Asks members for their phone number if they have not verified one yet. */
export const phoneForm = (
  id: string,
  { controls: { name, nameBlock, number, prefix, send }, events, onSend }: PhoneForm,
): PageSource => ({
  id,
  events,
  ...formPage(
    {
      top: 72,
      iconName: 'phone_iphone',
      title: 'Tu teléfono',
      hint: 'Lo usamos para avisarte de tus pedidos. Te enviaremos un código por SMS.',
      action: { label: 'Enviar código', id: send, onPress: onSend },
      wayOut: { label: 'Cancelar', onPress: cancelPhoneCheck },
    },
    view(
      { id: nameBlock },
      field({
        id: name,
        hint: 'Nombre completo',
        icon: 'person_outline',
        autoComplete: 'name',
        next: number,
        margin: [0, 0, 12, 0],
      }),
    ),
    row(
      { justify: 'between', width: '100%' },
      {
        tag: 'Picker',
        id: prefix,
        value: '+52',
        placeHolder: 'País',
        arrowsEnabled: true,
        style: styleOf({ ...fieldLook, width: '36%', padding: [0, 0, 0, 11] }),
      },
      field({
        id: number,
        hint: 'Teléfono',
        keyboardType: 'phone-pad',
        autoComplete: 'tel-national', // the country code has its own field
        submit: send,
        width: '61%',
      }),
    ),
  ),
});
