import { getNumberFromUnknown, valueIsNullOrUndef } from '@/shell/values';

/** 1.005 is a little less in binary; shoppers still expect 1.01. */
const centsOf = (amount: number) => Math.round(Number((amount * 100).toPrecision(15)));

/**
 * An amount as all prices and totals show it: "$1,234.50". Written by hand, since devices differ in
 * their idea of a peso. No amount gives an empty text.
 */
export function moneyText(value: unknown, sign: '$' | '' = '$') {
  if (valueIsNullOrUndef(value) || value === '') return '';
  const amount = getNumberFromUnknown(value);
  if (!Number.isFinite(amount)) throw new Error(`${amount} is no amount of money`);
  const cents = centsOf(Math.abs(amount));
  const pesos = String(Math.floor(cents / 100)).replace(/\B(?=(\d{3})+$)/g, ',');
  const minus = amount < 0 && cents > 0 ? '-' : '';
  return `${minus}${sign}${pesos}.${String(cents % 100).padStart(2, '0')}`;
}
