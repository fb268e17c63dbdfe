import { input, now, userId, type Steps, type Value } from '../author';
import { endAlone, sendAlert, startAlone } from '../kinds';
import { closeLoader, openLoader, takeAlong, when, type Stage } from '../steps';

import { shownMember, type ShownKey } from './shownMember';

/** What the page shows to whoever confirms it. */
export const [keepValues, confirmed] = takeAlong('values of a confirmed order', {
  Subtotal: input('Subtotal'),
  IVA: input('IVA'),
  Servicio: input('Servicio'),
  Envio: input('Envio'),
  Total: input('Total'),
  aplicoCupon: input('aplicoCupon'),
  cupon: input('cupon'),
  member: shownMember,
  account: userId,
  time: now,
});
export const ofMember = (key: ShownKey) => confirmed(`member.${key}`);

/** Another tab can have signed her out, or somebody else in. */
export const ifSameMember = (then: Steps, otherwise: Steps) =>
  when(userId, '==', confirmed('account'), then, otherwise);

/** A second press does nothing, and another tab tells that the order is on its way. */
const UNDER_WAY = 'pedido en curso';
export const endOrder = endAlone({ name: UNDER_WAY });
/** For an order that ends on this page. */
export const leave: Steps = [endOrder, closeLoader()];
export const stop = (subtitle: Value): Steps => [...leave, sendAlert({ subtitle })];

/** Until `endOrder`. */
export const unlessUnderWay = (onAlone: Steps, onTaken: Steps) =>
  startAlone({ name: UNDER_WAY }, { onAlone, onTaken });

/** The loader covers the page until the order has come to its end. */
export const beginOrder: Stage = (then) => [
  unlessUnderWay(
    [openLoader(), ...then],
    [
      sendAlert({
        title: 'Ya estamos enviando tu pedido',
        subtitle:
          'Lo confirmaste en otra ventana: en un momento lo verás en Mis pedidos. Si no llega, ciérrala y confirma aquí.',
      }),
    ],
  ),
];
