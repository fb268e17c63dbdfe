import { buildSettings } from '@/shell/buildSettings';

import {
  beginRegistration,
  readTokenFromAddress,
  sendCard,
  showTokenRefusal,
} from '../cards/registration';
import {
  bottomButtons,
  button,
  pageStyle,
  pressedByEnter,
  row,
  scroll,
  text,
  topBar,
  view,
} from '../components/elements';
import { namedField } from '../components/field';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { cardRegistration } = controls;

export const page: PageSource = {
  id: pages.cardRegistration,
  tag: 'page',
  style: pageStyle(),
  avoidKeboard: true,
  events: [on('onFirstLoad', ...beginRegistration)],
  topNavigationBar: topBar('Agregar tarjeta'),
  controls: [
    scroll(
      { absolute: { left: 0, top: 0, right: 0, bottom: 84 } },
      view(
        { padding: [0, 24, 16, 24] },
        ...namedField('Nombre del titular', {
          top: 16,
          id: cardRegistration.name,
          hint: 'Como en la tarjeta',
          icon: 'person_outline',
          autoComplete: 'cc-name',
          next: cardRegistration.number,
        }),
        ...namedField('Número de tarjeta', {
          top: 16,
          id: cardRegistration.number,
          hint: '0000 0000 0000 0000',
          icon: 'credit_card',
          keyboardType: 'number-pad',
          autoComplete: 'cc-number',
          next: cardRegistration.expiry,
          inputMask: '9999 9999 9999 9999',
        }),
        row(
          { justify: 'between' },
          view(
            { width: '48%' },
            ...namedField('Vencimiento', {
              top: 16,
              id: cardRegistration.expiry,
              hint: 'MM/AA',
              keyboardType: 'number-pad',
              autoComplete: 'cc-exp',
              next: cardRegistration.cvv,
              inputMask: '99/99',
            }),
          ),
          view(
            { width: '48%' },
            ...namedField('CVV', {
              top: 16,
              id: cardRegistration.cvv,
              hint: '123',
              keyboardType: 'number-pad',
              autoComplete: 'cc-csc',
              submit: cardRegistration.save,
              secret: true,
              textFieldConfig: { charMax: 4 },
            }),
          ),
        ),
        text('Tus datos van directo al servicio de pagos: nosotros no guardamos tu tarjeta.', {
          size: 14,
          color: 'black.600',
          margin: [16, 0, 0, 0],
        }),
      ),
    ),
    {
      tag: 'webView',
      id: cardRegistration.tokenising,
      href: buildSettings.tokenisingPage,
      events: [
        on('onNavigationStateChange', ...readTokenFromAddress),
        on('onMessage', ...showTokenRefusal),
      ],
      style: {
        width: { unit: 'px', value: 1 },
        height: { unit: 'px', value: 1 },
        position: 'absolute',
        left: { unit: 'px', value: 0 },
        bottom: { unit: 'px', value: 0 },
      },
    },
    bottomButtons(
      button('Guardar tarjeta', {
        isGuarded: true,
        ...pressedByEnter(cardRegistration.save, sendCard),
      }),
    ),
  ],
};
