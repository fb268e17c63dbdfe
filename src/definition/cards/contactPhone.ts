import { buildSettings } from '@/shell/buildSettings';

import { compute, memberPhone, returnValue, type Steps, type Value } from '../dsl';
import { ifEmpty, when } from '../steps';

/** The store's phone, for members without a phone: the card service requires a number. */
export const contactPhone = `+${buildSettings.storePhone}`;

/** Runs `missing` if there is no phone. A phone that the member has deleted is stored as "0". */
export const ifNoPhone = (missing: Steps, known: Steps, phone: Value = memberPhone) =>
  when(
    compute(ifEmpty(phone, [returnValue('0')], [returnValue(phone)])),
    '==',
    '0',
    missing,
    known,
  );

export const phoneOrContact = (phone: Value = memberPhone) =>
  compute(ifNoPhone([returnValue(contactPhone)], [returnValue(phone)], phone));
