import { getNumberFromUnknown, valueIsNullOrUndef } from '@/shell/values';

/** Rounds despite floating-point errors: 1.005 * 100 is just below 100.5, but must give 101. */
export const roundAmount = (amount: number) => Math.round(Number(amount.toPrecision(15)));

/**
 * Formats an amount as "$1,234.50", for all prices and totals. Does not use the device's own
 * formats, because not all devices write pesos in the same way. Returns "" if there is no amount.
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
