import {
  getValueByPathFromUnknown,
  jsonStringifyRecursive,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsString,
} from './values';

/** How a value reads wherever a message or a text is built from it. */
export function textOf(value: unknown): string {
  if (valueIsArray(value)) return Array.from(value, textOrNothing).join(',');
  const isObject = typeof value === 'function' || (typeof value === 'object' && value !== null);
  return isObject ? '[object Object]' : String(value);
}

export const textOrNothing = (value: unknown) => (valueIsNullOrUndef(value) ? '' : textOf(value));

/** Texts as they stand, all else as JSON: messages show the whole value. */
export const textOrJson = (value: unknown) =>
  valueIsString(value) ? value : jsonStringifyRecursive(value);

/** A failure in words for shoppers. */
export class ToldFailure extends Error {}

/** A failure as records read it: "TypeError: x is no function", or what shoppers are told. */
export function failureText(error: unknown): string {
  if (error instanceof ToldFailure) return error.message;
  return error instanceof Error ? `${error.name}: ${error.message}` : textOf(error);
}

/** Flows show what went wrong as it comes; its own text is for authors. */
export const isTechnical = (text: string) => /^\w*(Error|Exception): /.test(text);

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
