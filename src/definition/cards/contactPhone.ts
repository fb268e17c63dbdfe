import { buildSettings } from '@/shell/buildSettings';

import { compute, give, memberPhone, type Steps, type Value } from '../author';
import { ifEmpty, when } from '../steps';

/** Stands in for the phone that a member has not given: the card service asks for one. */
export const contactPhone = `+${buildSettings.storePhone}`;

/** Members who emptied their phone have a "0" there. */
export const ifNoPhone = (missing: Steps, known: Steps, phone: Value = memberPhone) =>
  when(compute(ifEmpty(phone, [give('0')], [give(phone)])), '==', '0', missing, known);

export const phoneOrContact = (phone: Value = memberPhone) =>
  compute(ifNoPhone([give(contactPhone)], [give(phone)], phone));
