import type { Processor } from '@/processor/types';

import { buildControlsByCategory } from './buildControlsByCategory';
import { buildRowLayout } from './rowLayout';

interface Data {
  category?: unknown;
  isHidden?: boolean;
  product?: { name: string };
}

/** Groups items with this data; the first control inside each has the same. */
function group(data: Data[], search = {}) {
  const contextOf = (id: string) => data[Number(id.replace('inner', ''))];
  const processor = {
    root: { getControlRunContext: (id: string) => ({ itemContext: { id, data: contextOf(id) } }) },
  } as unknown as Processor;
  const [sections, names] = buildControlsByCategory({
    categoryField: 'category',
    controls: data.map(({ isHidden }, index) => ({
      id: String(index),
      isHidden,
      tag: 'View',
      controls: [{ id: `inner${index}`, tag: 'text' }],
    })),
    processor,
    filterEnabled: false,
    searchInput: '',
    ...search,
  });
  expect(sections.map(({ title }) => title)).toEqual(names);
  return Object.fromEntries(
    sections.map(({ title, data: items }) => [title, items.map(({ key }) => key).join()]),
  );
}

test.each<[string, Data[], object]>([
  [
    'categories stand in the order in which they first occur',
    [{ category: 'PAN' }, { category: 'LACTEOS' }, { category: 'PAN' }],
    { PAN: '0,2', LACTEOS: '1' },
  ],
  ['a number and its text are one', [{ category: 3 }, { category: '3' }], { 3: '0,1' }],
  ['items without a category are left out', [{ category: 0 }, { category: '' }, {}], {}],
  [
    'hidden items are left out, and with the last one their category',
    [
      { category: 'PAN', isHidden: true },
      { category: 'LACTEOS', isHidden: true },
      { category: 'PAN' },
    ],
    { PAN: '2' },
  ],
])('%s', (_, data, expected) => {
  expect(group(data)).toEqual(expected);
});

test('the search reads the first control inside each item, word by word', () => {
  const names = ['Leche entera', 'Pan integral', 'Leche de almendra (entera)'];
  const data = names.map((name) => ({ category: 'TODO', product: { name } }));
  const search = { filterEnabled: true, filterProperty: 'product.name' };
  expect(group(data, { ...search, searchInput: 'ENTERA leché' })).toEqual({ TODO: '0,2' });
  expect(group(data, { ...search, searchInput: '(' })).toEqual({ TODO: '2' });
});

test('rows lie one after the other, with lines between the items of a section only', () => {
  const section = (title: string, count: number) => ({ title, data: Array(count).fill({}) });
  const layout = buildRowLayout([section('A', 2), section('B', 1)], { header: 40, item: 100 });
  const offsets = [0, 1, 2, 3, 4, 5].map((index) => layout(undefined, index).offset);
  expect(offsets).toEqual([0, 40, 140.5, 240.5, 240.5, 280.5]);
});
