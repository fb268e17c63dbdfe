import { failureMessage, failureText, textOf, toNumber } from './textForms';

test.each([
  ['hola', 'hola'],
  [12.5, '12.5'],
  [NaN, 'NaN'],
  [null, 'null'],
  [undefined, 'undefined'],
  [[1, null, undefined, [2, 'x'], { a: 1 }], '1,,,2,x,[object Object]'],
  [{ toString: 'a shopper may own this member' }, '[object Object]'],
])('%j becomes the text "%s"', (value, text) => {
  expect(textOf(value)).toBe(text);
});

test('failureText includes the name of an error, failureMessage does not', () => {
  const failure = Object.assign(new Error('No connection'), { name: 'FirebaseError' });
  expect([failureText(failure), failureMessage(failure)]).toEqual([
    'FirebaseError: No connection',
    'No connection',
  ]);
  expect([failureText('PERMISSION_DENIED'), failureMessage('PERMISSION_DENIED')]).toEqual([
    'PERMISSION_DENIED',
    'undefined',
  ]);
});

test.each([
  [undefined, NaN],
  [null, 0],
  [true, 1],
  ['', 0],
  [' 12.50 ', 12.5],
  ['-1e3', -1000],
  ['0x1F', 31],
  ['7 kg', NaN],
  ['Infinity', NaN],
  ['0b11', NaN],
  [[], 0],
  [['5'], 5],
  [[1, 2], NaN],
  [{}, NaN],
])('%j converts to %d', (value, number) => {
  expect(toNumber(value)).toBe(number);
});
