import { getAdataAndLabelsFromControl } from './getAdataAndLabelsFromControl';

const read = (data: unknown, labels?: unknown) =>
  getAdataAndLabelsFromControl({ data, labels, propValue: 'value', propLabel: 'label' });

test.each([
  [[1, '2.5', 'x', null], undefined, [1, 2.5, 0, 0], []],
  [{ a: { value: 3, label: 'PAN' }, b: { value: '4' } }, undefined, [3, 4], ['PAN', '']],
  [[{ value: 3, label: 'PAN' }], ['Pan'], [3], ['Pan']],
  [undefined, undefined, [], []],
  [[Infinity], undefined, [0], []],
])('%j with the labels %j', (data, labels, values, texts) => {
  expect(read(data, labels)).toEqual([values, texts]);
});

test('data of another kind is refused', () => {
  expect(() => read('12')).toThrow('list or a record');
});
