import {
  cleanDatabasePath,
  firebaseIsPathValid,
  getDbPathFromArrayOfValues,
  getIntegerFromUnknown,
  getNumberFromUnknownOrDefault,
  getValueByPathFromUnknown,
  jsonStringifyRecursive,
  setObjectPropByPath,
  valueIsShapeAssertion,
  valueIsString,
  valueIsUndefinedOr,
} from './values';

test.each([
  [' -12.50 ', -12.5],
  ['007', 7],
  ['1e3', undefined],
  ['+1', undefined],
  ['.5', undefined],
  ['5.', undefined],
  ['', undefined],
  [NaN, undefined],
  [Infinity, Infinity],
  [true, undefined],
  [null, undefined],
])('reading %p as a number gives %p', (value, number) => {
  expect(getNumberFromUnknownOrDefault(value)).toBe(number);
});

test.each([7, '7', ' 7 ', '007', '7.0'])('%j is the whole number 7', (value) => {
  expect(getIntegerFromUnknown(value)).toBe(7);
});

test.each([-1, 1.5, '12.5', 1e21, Infinity])('%j is no whole number', (value) => {
  expect(() => getIntegerFromUnknown(value)).toThrow('Unknown value is not an integer');
});

test.each([
  [['LECHE 1/2 L.'], 'LECHE 1%2F2 L%2E'],
  [['LECHE 1%2F2 L%2E'], 'LECHE 1%2F2 L%2E'],
  [['LECHE\n1 L'], 'LECHE%0A1 L'],
  [['a', 0, 'b'], 'a/0/b'],
  [[], undefined],
  [['Direcciones', undefined], undefined],
  [['a', ''], undefined],
  [['a', NaN], undefined],
  [['a', {}], undefined],
  ['a/b', undefined],
])('joining the segments %j gives %p (undefined: an error)', (segments, path) => {
  if (path) expect(getDbPathFromArrayOfValues(segments)).toBe(path);
  else expect(() => getDbPathFromArrayOfValues(segments)).toThrow();
});

test('paths with an empty segment or forbidden characters are invalid', () => {
  const refused = ['', '/', 'a//b', 'Direcciones/u/Direcciones/', 'a.b', 'a/[b]'];
  expect(refused.filter((path) => firebaseIsPathValid(path) === undefined)).toEqual([]);
  expect(firebaseIsPathValid('Direcciones/u')).toBeUndefined();
  expect(cleanDatabasePath('//a//')).toBe('/a/');
});

test('a path can read records, lists, lengths and errors, but nothing that every object inherits', () => {
  const data = { rows: [{ elements: ['x', 'yz'] }] };
  expect(getValueByPathFromUnknown(data, ['rows', '0', 'elements', 1, 'length'])).toBe(2);
  expect(getValueByPathFromUnknown(new Error('no'), ['message'])).toBe('no');
  expect(getValueByPathFromUnknown(data, ['constructor'])).toBeUndefined();
  expect(getValueByPathFromUnknown(undefined, ['a'])).toBeUndefined();
});

test('setting a value copies only the objects on its path, and lists stay lists', () => {
  const before = { markers: [{ a: 1 }, { a: 2 }], other: {} };
  const after = setObjectPropByPath(before, ['markers', '1', 'a'], 3);
  expect(after).toEqual({ markers: [{ a: 1 }, { a: 3 }], other: {} });
  expect(before.markers[1]).toEqual({ a: 2 });
  expect(after.other).toBe(before.other);
  expect(setObjectPropByPath({ markers: [1] }, ['markers', 'name'], 'a')).toEqual({
    markers: { 0: 1, name: 'a' },
  });
  setObjectPropByPath({}, ['__proto__', 'polluted'], true);
  expect({}).not.toHaveProperty('polluted');
});

test('JSON cuts off circular references, but not values that occur twice', () => {
  const twice = { a: 1 };
  const error = new Error('no');
  const value = { first: twice, second: twice, error, self: {} };
  value.self = value;
  Object.assign(error, { cause: error });
  expect(JSON.parse(jsonStringifyRecursive(value))).toEqual({
    first: twice,
    second: twice,
    error: { name: 'Error', message: 'no', cause: '[recursive]' },
    self: '[recursive]',
  });
});

test('a shape checks only the members that it names', () => {
  const isNamed = valueIsShapeAssertion({ name: valueIsUndefinedOr(valueIsString) });
  expect([{}, { name: 'a', b: 1 }, { name: 1 }, [], null].map(isNamed)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});
