import { getAdataAndLabelsFromControl } from './getAdataAndLabelsFromControl';

const read = (data: unknown, labels?: unknown) =>
  getAdataAndLabelsFromControl({ data, labels, propValue: 'value', propLabel: 'label' });

test.each([
  [[1, '2.5', 'x', null], undefined, [1, 2.5, 0, 0], []],
  [{ a: { value: 3, label: 'PAN' }, b: { value: '4' } }, undefined, [3, 4], ['PAN', '']],
  [[{ value: 3, label: 'PAN' }], ['Pan'], [3], ['Pan']],
  [undefined, undefined, [], []],
  [[Infinity], undefined, [0], []],
])('chart data %j and labels %j are read as %j and %j', (data, labels, values, texts) => {
  expect(read(data, labels)).toEqual([values, texts]);
});

test('chart data that is neither a list nor a record throws an error', () => {
  expect(() => read('12')).toThrow('list or a record');
});
