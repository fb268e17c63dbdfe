import { getNumberFromUnknown } from '@/shell/values';

/** The whole number that a value holds. Negative ones are refused: none of the kinds counts backwards. */
export function getIntegerFromUnknown(value: unknown): number {
  const number = getNumberFromUnknown(value);
  if (!/^\d+$/.test(String(number))) throw new Error('Unknown value is not an integer');
  return number;
}
