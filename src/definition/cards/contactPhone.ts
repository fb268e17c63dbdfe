import { buildSettings } from '@/shell/buildSettings';

import { compute, give, memberPhone, type Steps } from '../author';
import { ifEmpty, when } from '../steps';

/** Stands in for the phone that a member has not given: the card service asks for one. */
export const contactPhone = `+${buildSettings.storePhone}`;

/** Members who emptied their phone have a "0" there. */
export const ifNoPhone = (missing: Steps, known: Steps) =>
  when(compute(ifEmpty(memberPhone, [give('0')], [give(memberPhone)])), '==', '0', missing, known);

export const phoneOrContact = compute(ifNoPhone([give(contactPhone)], [give(memberPhone)]));
