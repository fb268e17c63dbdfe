import { readNumber } from '../catalogue/offers.script';

import type { Cart } from './line';

/** Lines that read $26.99 and $24.98 must not add up to $51.96. */
export const toCents = (amount: number) => Math.round(Number((amount * 100).toPrecision(15))) / 100;

export const roundAmount = ({ amount }: { amount: number }) => toCents(amount);

/** A line whose total is no number adds nothing: the cart's check gives it one before it is sold. */
export const addUp = ({ lines }: { lines: Cart }) =>
  toCents(Object.values(lines).reduce((sum, { Total }) => sum + (readNumber(Total) || 0), 0));
