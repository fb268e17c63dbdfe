import { buildSettings } from '@/shell/buildSettings';

import { compute, give, memberPhone, type Steps, type Value } from '../author';
import { ifEmpty, when } from '../steps';

/** The store's phone, for members without one: the card service requires a number. */
export const contactPhone = `+${buildSettings.storePhone}`;

/** A phone that the member has deleted is stored as "0". */
export const ifNoPhone = (missing: Steps, known: Steps, phone: Value = memberPhone) =>
  when(compute(ifEmpty(phone, [give('0')], [give(phone)])), '==', '0', missing, known);

export const phoneOrContact = (phone: Value = memberPhone) =>
  compute(ifNoPhone([give(contactPhone)], [give(phone)], phone));
