import { endAlone, sendAlert, startAlone } from '../builtInFunctions';
import { input, now, userId, type Steps, type Value } from '../dsl';
import { captureValues, closeLoader, openLoader, when, type Stage } from '../steps';

import { shownMember, type ShownKey } from './shownMember';

/** The values that the page showed when the shopper confirmed the order. */
export const [captureConfirmedValues, confirmedValue] = captureValues(
  'values of a confirmed order',
  {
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
  },
);
export const confirmedMember = (key: ShownKey) => confirmedValue(`member.${key}`);

/** Checks that the same member is still signed in: another tab may have changed that. */
export const ifSameMember = (then: Steps, otherwise: Steps) =>
  when(userId, '==', confirmedValue('account'), then, otherwise);

/**
 * A lock that is held while an order is placed. Meanwhile, pressing the order button again does
 * nothing, and other tabs say that the order is being sent.
 */
const ORDER_LOCK = 'pedido en curso';
export const releaseOrderLock = endAlone({ name: ORDER_LOCK });
/** Ends an attempt to order, and lets the shopper use the page again. */
export const endAttempt: Steps = [releaseOrderLock, closeLoader()];
export const stop = (subtitle: Value): Steps => [...endAttempt, sendAlert({ subtitle })];

/** Acquires the lock, which `releaseOrderLock` releases. Runs `onTaken` if another tab holds it. */
export const acquireOrderLock = (onAlone: Steps, onTaken: Steps) =>
  startAlone({ name: ORDER_LOCK }, { onAlone, onTaken });

/** Acquires the lock and opens the loader, which covers the page until the attempt ends. */
export const beginOrder: Stage = (then) => [
  acquireOrderLock(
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
