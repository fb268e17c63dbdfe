import { readNumber } from '../catalogue/offers.script';

import type { Cart } from './line';

/** Rounds to cents: otherwise, $26.99 and $24.98 could add up to $51.96 instead of $51.97. */
export const toCents = (amount: number) => Math.round(Number((amount * 100).toPrecision(15))) / 100;

export const roundAmount = ({ amount }: { amount: number }) => toCents(amount);

/** Skips totals that are not numbers: the cart check corrects them before the order. */
export const addUp = ({ lines }: { lines: Cart }) =>
  toCents(Object.values(lines).reduce((sum, { Total }) => sum + (readNumber(Total) || 0), 0));
