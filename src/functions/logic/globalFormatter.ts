import type { CallableArgs } from '@/processor/types';
import { failureText, textOf, textOrNothing } from '@/shell/textForms';
import {
  getNumberFromUnknown,
  getValueByPathFromUnknown,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsNumber,
  valueIsRecord,
  valueIsString,
} from '@/shell/values';

import type { dateText } from './dateText';
import { moneyText, roundAmount } from './moneyText';

/** Returns the date, or a promise of it if `dateText` is loaded lazily. */
type WriteDate = (...args: Parameters<typeof dateText>) => unknown;

interface Details {
  origin: unknown;
  target: unknown;
  locale: unknown;
  writeDate: WriteDate;
}

type Operation = (value: unknown, details: Details) => unknown;

const refuse = (value: unknown, wanted: string): never => {
  throw new Error(`[${textOf(value)}] is not ${wanted}`);
};

const textFrom = (value: unknown) =>
  valueIsString(value) || valueIsNumber(value) ? String(value) : refuse(value, 'a text');

const recordFrom = (value: unknown) =>
  valueIsNullOrUndef(value) ? {} : valueIsRecord(value) ? value : refuse(value, 'a record');

const listFrom = (value: unknown): unknown[] =>
  valueIsNullOrUndef(value) ? [] : valueIsArray(value) ? value : refuse(value, 'a list');

/** Accepts arrays, too: Firebase returns records with keys such as "0" and "1" as arrays. */
const entriesFrom = (value: unknown): [string, unknown][] =>
  Object.entries(valueIsArray(value) ? value : recordFrom(value));

const capitalize = (text: string) =>
  text
    .toLowerCase()
    .replace(/(^|\s)([^\p{L}\d\s]*)(\p{L})/gu, (_, gap: string, signs: string, letter: string) => {
      return gap + signs + letter.toUpperCase();
    });

function slice(value: unknown, { origin, target }: Details) {
  const [from, to = origin] = textFrom(target).split(',');
  const isOpen = valueIsNullOrUndef(to) || to === '';
  return textFrom(value).slice(
    getNumberFromUnknown(from),
    isOpen ? undefined : getNumberFromUnknown(to),
  );
}

function replaceAll(value: unknown, { origin, target }: Details) {
  const wanted = textOrNothing(origin);
  return wanted === ''
    ? textFrom(value)
    : textFrom(value).split(wanted).join(textOrNothing(target));
}

const OPERATIONS = new Map<string, Operation>([
  ['number money', (value) => moneyText(value)],
  ['number moneyNumber', (value) => moneyText(value, '')],
  ['number round', (value) => roundAmount(getNumberFromUnknown(value))],
  ['string number', (value) => getNumberFromUnknown(value)],
  ['string replaceAll', replaceAll],
  [
    'string replace',
    (value, { origin, target }) =>
      textFrom(value).replace(textOrNothing(origin), () => textOrNothing(target)),
  ],
  ['string slice', slice],
  ['string trimmed', (value) => textFrom(value).trim()],
  ['string noSpaces', (value) => textFrom(value).replace(/\s/g, '')],
  ['string titleCase', (value) => capitalize(textFrom(value))],
  ['string jsonParse', (value) => JSON.parse(textFrom(value))],
  [
    'date date',
    (value, { origin, target, locale, writeDate }) =>
      writeDate(value, { from: textFrom(origin), to: textFrom(target), locale }),
  ],
  [
    'object arrayWithId',
    (value) =>
      entriesFrom(value).map(([key, data]) => ({
        ...(valueIsRecord(data) ? data : { data }),
        id: key,
        key,
      })),
  ],
  ['object arrayWithoutId', (value) => entriesFrom(value).map(([, data]) => data)],
  [
    'object set',
    (value, { origin, target }) => ({ ...recordFrom(value), [textFrom(origin)]: target }),
  ],
  ['object get', (value, { origin }) => getValueByPathFromUnknown(value, [textFrom(origin)])],
  [
    'object concatObjects',
    (value, { origin }) => ({ ...recordFrom(value), ...recordFrom(origin) }),
  ],
  ['array contactArrays', (value, { origin }) => [...listFrom(value), ...listFrom(origin)]],
]);

/** Converts a value with the operation for `originType` and `targetType`. */
export const callableGlobalFormatterBuilder =
  (writeDate: WriteDate) =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { originData, originType, targetType, locale } = entryVars;
    const details = {
      origin: entryVars.originTypeDetail,
      target: entryVars.targetTypeDetail,
      locale,
      writeDate,
    };
    const succeed = (result: unknown) => {
      void executeProcesses(functionId, callbacks.success, result);
      return result;
    };
    const fail = (error: unknown) =>
      void executeProcesses(functionId, callbacks.error, failureText(error));
    try {
      const name = `${textOf(originType)} ${textOf(targetType)}`;
      const operation = OPERATIONS.get(name) ?? refuse(name, 'a conversion of the formatter');
      const result = operation(originData, details);
      return result instanceof Promise ? result.then(succeed, fail) : succeed(result);
    } catch (error) {
      return fail(error);
    }
  };
