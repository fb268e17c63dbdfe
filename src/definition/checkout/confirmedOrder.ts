import { given, input, out, userId, type Step, type Steps, type Value } from '../author';
import { recordId } from '../ids';
import { endAlone, sendAlert, startAlone } from '../kinds';
import { buildRecord, closeLoader, openLoader, when } from '../steps';

import { shownMember, type ShownKey } from './shownMember';

/** The page's values as the shopper confirms them: by the end of the payment it may be left. */
const CONFIRMED = [
  'Subtotal',
  'IVA',
  'Servicio',
  'Envio',
  'Total',
  'aplicoCupon',
  'cupon',
] as const;
const AT_PRESS = recordId('values of a confirmed order');
export const keepValues = given(
  AT_PRESS,
  buildRecord({
    ...Object.fromEntries(CONFIRMED.map((name) => [name, input(name)])),
    member: shownMember,
    account: userId,
  }),
);
export const confirmed = (name: (typeof CONFIRMED)[number]) => out(AT_PRESS, name);
export const ofMember = (key: ShownKey) => out(AT_PRESS, `member.${key}`);

/** Another tab can have signed her out, or somebody else in. */
export const ifSameMember = (then: Steps, otherwise: Steps) =>
  when(userId, '==', out(AT_PRESS, 'account'), then, otherwise);

/** A second press does nothing, and another tab tells that the order is on its way. */
const UNDER_WAY = 'pedido en curso';
export const endOrder = endAlone({ name: UNDER_WAY });
/** For an order that ends on this page. */
export const leave: Steps = [endOrder, closeLoader()];
export const stop = (subtitle: Value): Steps => [...leave, sendAlert({ subtitle })];

/** The loader covers the page until the order has come to its end. */
export const beginOrder = (start: Step) =>
  startAlone(
    { name: UNDER_WAY },
    {
      onAlone: [openLoader(), start],
      onTaken: [
        sendAlert({
          title: 'Ya estamos enviando tu pedido',
          subtitle:
            'Lo confirmaste en otra ventana: en un momento lo verás en Mis pedidos. Si no llega, ciérrala y confirma aquí.',
        }),
      ],
    },
  );
