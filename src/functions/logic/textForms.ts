import {
  getValueByPathFromUnknown,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsString,
} from '@/shell/values';

/** How a value reads wherever a message or a text is built from it. */
export function textOf(value: unknown): string {
  if (valueIsArray(value)) {
    return Array.from(value, (item) => (valueIsNullOrUndef(item) ? '' : textOf(item))).join(',');
  }
  if (typeof value === 'function') return '[object Object]';
  return typeof value === 'object' && value !== null ? '[object Object]' : String(value);
}

/** A failure as shoppers and records read it: "Error: No connection". */
export const failureText = (error: unknown): string =>
  error instanceof Error ? `${error.name}: ${error.message}` : textOf(error);

/** The message alone; "undefined" for a failure without one. */
export const failureMessage = (error: unknown): string =>
  textOf(getValueByPathFromUnknown(error, ['message']));

const NUMERIC = /^([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?|0x[\da-f]+)$/i;

/** Plain numeric conversion: an empty text counts as 0, what is no number as NaN. */
export function toNumber(value: unknown): number {
  if (valueIsString(value)) {
    const text = value.trim();
    return text === '' ? 0 : NUMERIC.test(text) ? Number(text) : NaN;
  }
  if (valueIsArray(value)) return toNumber(textOf(value));
  return typeof value === 'object' && value !== null ? NaN : Number(value);
}

/** No value, null, false, 0, NaN and the empty text; "0", "false", [] and {} are not. */
export const isFalseLike = (value: unknown): boolean => !value;
