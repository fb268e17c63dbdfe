import moment from 'moment';

import { runFunction } from '../../../test/runFunction';

import { dateText } from './dateText';
import { callableGlobalFormatterBuilder } from './globalFormatter';

type Conversion = [data: unknown, from: string, to: string, details?: unknown[]];

const convert = ([originData, originType, targetType, details = []]: Conversion) => {
  const [originTypeDetail, targetTypeDetail, locale] = details;
  const entries = {
    originData,
    originType,
    originTypeDetail,
    targetType,
    targetTypeDetail,
    locale,
  };
  return runFunction(callableGlobalFormatterBuilder(dateText), entries);
};

const morning = new Date(2024, 2, 6, 9, 5).getTime();
const midnight = new Date(2024, 2, 6).getTime();

test.each<[...Conversion, result: unknown]>([
  [1234.5, 'number', 'money', [undefined, '$'], '$1,234.50'],
  [' 1234567 ', 'number', 'money', [undefined, 'MXN'], '$1,234,567.00'],
  [-5, 'number', 'money', [], '-$5.00'],
  [1.005, 'number', 'money', [], '$1.01'],
  [-0.001, 'number', 'money', [], '$0.00'],
  [undefined, 'number', 'money', [], ''],
  ['1234.5', 'number', 'moneyNumber', [], '1,234.50'],
  [1_700_000_000.6, 'number', 'round', [], 1_700_000_001],
  ['0930', 'string', 'number', [], 930],
  ['55-12-34', 'string', 'replaceAll', ['-', ''], '551234'],
  ['a.b.c', 'string', 'replaceAll', ['.', '$&'], 'a$&b$&c'],
  ['9:30:00', 'string', 'replace', [':', ''], '930:00'],
  ['abcdef', 'string', 'slice', [undefined, '1,3'], 'bc'],
  ['abcdef', 'string', 'slice', ['3', '0'], 'abc'],
  ['abcdef', 'string', 'slice', [undefined, '-2'], 'ef'],
  [' 4242 4242 ', 'string', 'noSpaces', [], '42424242'],
  ['AZÚCAR ÑOÑO (MORENA) 900ML', 'string', 'titleCase', [], 'Azúcar Ñoño (Morena) 900ml'],
  ['[]', 'string', 'jsonParse', [], []],
  [morning, 'date', 'date', ['x', 'HHmm'], '0905'],
  [morning, 'date', 'date', ['x', 'DD/MM/YY HH:mm'], '06/03/24 09:05'],
  [morning, 'date', 'date', ['x', 'dddd', 'spanish'], 'miércoles'],
  [String(morning), 'date', 'date', ['x', 'dddd', 'english'], 'Wednesday'],
  ['06-03-2024', 'date', 'date', ['DD-MM-YYYY', 'x'], midnight],
  ['12/27', 'date', 'date', ['MM/YY', 'YYYY'], '2027'],
  [
    { b: { n: 1 }, a: 'x' },
    'object',
    'arrayWithId',
    [],
    [
      { n: 1, id: 'b', key: 'b' },
      { data: 'x', id: 'a', key: 'a' },
    ],
  ],
  [undefined, 'object', 'arrayWithoutId', [], []],
  [undefined, 'object', 'set', ['status', '200'], { status: '200' }],
  [{ lunes: 1 }, 'object', 'get', ['lunes'], 1],
  [{ a: 1, b: 1 }, 'object', 'concatObjects', [{ b: 2 }], { a: 1, b: 2 }],
  [undefined, 'array', 'contactArrays', [['c'], ['c']], ['c']],
])('%j is converted from %s to %s with %j', async (data, from, to, details, result) => {
  const { returned, ran } = await convert([data, from, to, details]);
  expect([returned, ran]).toEqual([result, [['success', result]]]);
});

// price per kilo, grams, shipping, and the total as text and in cents
test.each([
  [45.95, 500, 55, '$77.98', 7798],
  [290.29, 500, 0, '$145.15', 14515],
  [1.005, 1000, 0, '$1.01', 101],
  [69.9, 1100, 45, '$121.89', 12189],
  [350, 1000, 0, '$350.00', 35000],
])(
  'for $%d per kilo, %d g and $%d of shipping the charge equals the total that is shown',
  async (price, grams, more, text, cents) => {
    const total = grams * (price / 1000) + more;
    expect((await convert([total, 'number', 'money'])).returned).toBe(text);
    expect((await convert([total * 100, 'number', 'round'])).returned).toBe(cents);
  },
);

test('the Spanish weekdays match the keys of the opening hours', async () => {
  const days = Array.from({ length: 7 }, (_, day) => new Date(2024, 2, 4 + day).getTime());
  const names = days.map((day) => convert([day, 'date', 'date', ['x', 'dddd', 'spanish']]));
  expect((await Promise.all(names)).map(({ returned }) => returned)).toEqual([
    'lunes',
    'martes',
    'miércoles',
    'jueves',
    'viernes',
    'sábado',
    'domingo',
  ]);
  expect(moment.locale()).toBe('en');
});

test.each<Conversion>([
  ['abc', 'number', 'money'],
  [undefined, 'string', 'number'],
  ['{', 'string', 'jsonParse'],
  ['13/27', 'date', 'date', ['MM/YY', 'YYYY']],
  ['1', 'date', 'date', ['MM/YY', 'MM']],
  ['12/2', 'date', 'date', ['MM/YY', 'YYYY']],
  ['', 'date', 'date', ['MM/YY', 'MM']],
  [undefined, 'date', 'date', ['x', 'HHmm']],
  ['a', 'object', 'arrayWithId'],
  ['a', 'string', 'money'],
])('%j cannot be converted from %s to %s', async (...conversion) => {
  const { returned, ran } = await convert(conversion);
  expect([returned, ran]).toEqual([undefined, [['error', expect.any(String)]]]);
});
