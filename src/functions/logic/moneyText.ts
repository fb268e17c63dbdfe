import { getNumberFromUnknown, valueIsNullOrUndef } from '@/shell/values';

/** 100.5 can be a little less in binary; shoppers, and their banks, still expect 101. */
export const roundAmount = (amount: number) => Math.round(Number(amount.toPrecision(15)));

/**
 * An amount as all prices and totals show it: "$1,234.50". Written by hand, since devices differ in
 * their idea of a peso. No amount gives an empty text.
 */
export function moneyText(value: unknown, sign: '$' | '' = '$') {
  if (valueIsNullOrUndef(value) || value === '') return '';
  const amount = getNumberFromUnknown(value);
  if (!Number.isFinite(amount)) throw new Error(`${amount} is no amount of money`);
  const cents = roundAmount(Math.abs(amount) * 100);
  const pesos = String(Math.floor(cents / 100)).replace(/\B(?=(\d{3})+$)/g, ',');
  const minus = amount < 0 && cents > 0 ? '-' : '';
  return `${minus}${sign}${pesos}.${String(cents % 100).padStart(2, '0')}`;
}
