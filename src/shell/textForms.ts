import {
  getValueByPathFromUnknown,
  jsonStringifyRecursive,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsString,
} from './values';

/** Converts to text without `toString`, because data can have a member of that name. */
export function textOf(value: unknown): string {
  if (valueIsArray(value)) return Array.from(value, textOrNothing).join(',');
  const isObject = typeof value === 'function' || (typeof value === 'object' && value !== null);
  return isObject ? '[object Object]' : String(value);
}

export const textOrNothing = (value: unknown) => (valueIsNullOrUndef(value) ? '' : textOf(value));

/** Returns strings unchanged and everything else as JSON, so that messages show the whole value. */
export const textOrJson = (value: unknown) =>
  valueIsString(value) ? value : jsonStringifyRecursive(value);

/** An error whose message is written for shoppers. */
export class UserFacingError extends Error {}

/** Returns an error's name and message, or only the message if it is written for shoppers. */
export function failureText(error: unknown): string {
  if (error instanceof UserFacingError) return error.message;
  return error instanceof Error ? `${error.name}: ${error.message}` : textOf(error);
}

/** Whether this is the text of an exception, which flows must not show to shoppers. */
export const isTechnical = (text: string) => /^\w*(Error|Exception): /.test(text);

/** Returns the error's message, or the text "undefined" if it has none. */
export const failureMessage = (error: unknown): string =>
  textOf(getValueByPathFromUnknown(error, ['message']));

const NUMERIC = /^([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?|0x[\da-f]+)$/i;

/** Converts a value to a number. An empty text becomes 0, and text that is not a number NaN. */
export function toNumber(value: unknown): number {
  if (valueIsString(value)) {
    const text = value.trim();
    return text === '' ? 0 : NUMERIC.test(text) ? Number(text) : NaN;
  }
  if (valueIsArray(value)) return toNumber(textOf(value));
  return typeof value === 'object' && value !== null ? NaN : Number(value);
}
