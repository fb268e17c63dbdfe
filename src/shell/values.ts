/**
 * Type checks, conversions and paths for values that come from outside the app's own code. Some
 * functions have two names, because both are known outside this project.
 */

export type Test = (value: unknown) => boolean;
/** The type of a value that has passed the test. */
type Passed<T extends Test> = T extends (value: unknown) => value is infer Known ? Known : unknown;
type Path = readonly (string | number)[];
export type UnknownRecord = Record<string, unknown>;

export const valueIsString = (value: unknown): value is string => typeof value === 'string';
export const valueIsNumber = (value: unknown): value is number =>
  typeof value === 'number' && !Number.isNaN(value);
export const valueIsBoolean = (value: unknown): value is boolean => typeof value === 'boolean';
export const valueIsArray = (value: unknown): value is unknown[] => Array.isArray(value);
export const valueIsRecord = (value: unknown): value is UnknownRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
export const valueIsNull = (value: unknown): value is null => value === null;
export const valueIsUndefined = (value: unknown): value is undefined => value === undefined;
export const valueIsNotUndefined = (value: unknown) => value !== undefined;
export const valueIsNullOrUndef = (value: unknown): value is null | undefined => value == null;
export const valueIsUnknown = (_value: unknown): _value is unknown => true;
export const valueIsImageStaticFileSource = (value: unknown): value is { fileName: string } =>
  valueIsRecord(value) && valueIsString(value.fileName);
export const valueIsRuntimeEntryVar = (value: unknown): value is { source: string } =>
  valueIsRecord(value) && valueIsString(value.source);

export const valueIsConstant =
  <const T>(constant: T) =>
  (value: unknown): value is T =>
    value === constant;
export const buildValueIsConstant = valueIsConstant;

export const valueIsOneOfAssertions =
  <T extends Test>(tests: readonly T[]) =>
  (value: unknown): value is Passed<T> =>
    tests.some((test) => test(value));
export const buildValueIsOneOf = valueIsOneOfAssertions;

export const valueIsShapeAssertion = <Shape extends Record<string, Test>>(shape: Shape) => {
  const members = Object.entries(shape);
  return (value: unknown): value is { [Name in keyof Shape]: Passed<Shape[Name]> } =>
    valueIsRecord(value) && members.every(([name, test]) => test(value[name]));
};
export const buildValueIsShape = <Shape extends Record<string, Test>>(
  _shapeName: string,
  shape: Shape,
) => valueIsShapeAssertion(shape);

export const valueIsObjectOfAssertion =
  <T extends Test>(test: T) =>
  (value: unknown): value is Record<string, Passed<T>> =>
    valueIsRecord(value) && Object.values(value).every((member) => test(member));
export const buildValueIsRecordOf = valueIsObjectOfAssertion;

export const valueIsArrayOfAssertion =
  <T extends Test>(test: T) =>
  (value: unknown): value is Passed<T>[] =>
    valueIsArray(value) && value.every((item) => test(item));

export const valueIsUndefinedOr =
  <T extends Test>(test: T) =>
  (value: unknown): value is Passed<T> | undefined =>
    value === undefined || test(value);

const DECIMAL = /^-?\d+(\.\d+)?$/;

const readNumber = (value: unknown) => {
  if (valueIsNumber(value)) return value;
  return valueIsString(value) && DECIMAL.test(value.trim()) ? Number(value.trim()) : undefined;
};

export function getNumberFromUnknown(value: unknown): number {
  const number = readNumber(value);
  if (number !== undefined) return number;
  throw new Error(`Cannot convert [${valueIsRecord(value) ? '[object Object]' : value}] to number`);
}

/** Accepts 0 and positive integers, and throws for all other values. */
export function getIntegerFromUnknown(value: unknown): number {
  const number = getNumberFromUnknown(value);
  if (!/^\d+$/.test(String(number))) throw new Error('Unknown value is not an integer');
  return number;
}

export function getNumberFromUnknownOrDefault(value: unknown): number | undefined;
export function getNumberFromUnknownOrDefault<T>(value: unknown, otherwise: T): number | T;
export function getNumberFromUnknownOrDefault(value: unknown, otherwise?: unknown) {
  return readNumber(value) ?? otherwise;
}

export const cleanDatabasePath = (path: string) => path.replace(/^\//, '').replace(/\/$/, '');

const hasOwn = Object.prototype.hasOwnProperty;

/** Reads a member, except those that every object inherits, such as "constructor". */
const readMember = (value: object, name: string): unknown => {
  if (hasOwn.call(value, name)) return (value as UnknownRecord)[name];
  // Allows other inherited members, because the data of errors and browser positions is in getters.
  return name in value && !(name in Object.prototype) ? (value as UnknownRecord)[name] : undefined;
};

const INDEX = /^\d+$/;

export function getValueByPathFromUnknown(value: unknown, path: Path): unknown {
  let current = value;
  for (const step of path) {
    if (step === 'length' && (valueIsArray(current) || valueIsString(current))) {
      current = current.length;
    } else if (valueIsArray(current)) {
      current = INDEX.test(String(step)) ? current[Number(step)] : undefined;
    } else if (valueIsRecord(current)) {
      current = readMember(current, String(step));
    } else {
      return undefined;
    }
  }
  return current;
}

/** Returns a copy with the value at the path. Lists stay lists, unless a step is not an index. */
export function setObjectPropByPath<T extends object>(target: T, path: Path, value: unknown): T {
  const [step, ...rest] = path;
  if (step === undefined) return target;
  const name = String(step);
  const isList = valueIsArray(target) && INDEX.test(name);
  const copy = (isList ? [...target] : { ...target }) as UnknownRecord;
  const old = hasOwn.call(copy, name) ? copy[name] : undefined;
  const below = typeof old === 'object' && old !== null ? old : {};
  const changed = rest.length ? setObjectPropByPath(below, rest, value) : value;
  // A plain assignment to "__proto__" would change the prototype instead of adding a member.
  Object.defineProperty(copy, name, {
    value: changed,
    enumerable: true,
    configurable: true,
    writable: true,
  });
  return copy as T;
}

/** Escapes what keys cannot contain, but not "%": keys from the database are escaped already. */
const encodeSegment = (segment: string) =>
  segment.replace(/[/.#$[\]]|\p{Cc}/gu, (sign) => {
    return '%' + sign.charCodeAt(0).toString(16).toUpperCase().padStart(2, '0');
  });

/** Joins segments to a path. Throws if one is missing, as the path would lead to another node. */
export function getDbPathFromArrayOfValues(segments: unknown): string {
  if (!valueIsArray(segments) || segments.length === 0) {
    throw new Error('A database path needs a list with at least one segment');
  }
  return Array.from(segments, (segment, position) => {
    if ((valueIsString(segment) && segment !== '') || valueIsNumber(segment)) {
      return encodeSegment(String(segment));
    }
    throw new Error(`Segment ${position + 1} of the database path has no usable value`);
  }).join('/');
}

/** Returns what is wrong with a database path, or undefined if it is valid. */
export function firebaseIsPathValid(path: string): string | undefined {
  if (path === '') return 'The database path is empty';
  if (path.split('/').includes('')) return `The database path "${path}" has an empty segment`;
  if (/[.#$[\]]/.test(path)) return `The database path "${path}" holds one of . # $ [ ]`;
  return undefined;
}

const ROUTE_MEMBERS = [
  'path',
  'endAt',
  'filter',
  'limitToFirst',
  'orderBy',
  'startAt',
  'limitToLast',
] as const;

/** Compares by value: saved routes come back as new objects, without undefined members. */
export const areDbRoutesEqual = (a: object, b: object) =>
  ROUTE_MEMBERS.every((name) => {
    const [first, second] = [(a as UnknownRecord)[name], (b as UnknownRecord)[name]];
    return first === second || JSON.stringify(first) === JSON.stringify(second);
  });

/** Like `JSON.stringify`, but accepts circular references and includes the message of errors. */
export function jsonStringifyRecursive(value: unknown): string {
  const above: { member: object; plain: object }[] = [];
  const write = function (this: unknown, _name: string, member: unknown): unknown {
    if (typeof member === 'bigint') return member.toString();
    if (typeof member !== 'object' || member === null) return member;
    while (above.length > 0 && above.at(-1)?.plain !== this) above.pop();
    if (above.some((outer) => outer.member === member)) return '[recursive]';
    const plain =
      member instanceof Error
        ? { name: member.name, message: member.message, ...(member as object) }
        : member;
    above.push({ member, plain });
    return plain;
  };
  return JSON.stringify(value, write) ?? 'null';
}

export const objectIsEmpty = (value: object) => Object.keys(value).length === 0;

export function copyPropsIfDefined(source: object, target: object, names: readonly string[]) {
  for (const name of names) {
    const value = (source as UnknownRecord)[name];
    if (value !== undefined) (target as UnknownRecord)[name] = value;
  }
}
