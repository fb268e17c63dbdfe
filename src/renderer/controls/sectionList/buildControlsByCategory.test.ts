import type { Processor } from '@/processor/types';

import { buildControlsByCategory } from './buildControlsByCategory';
import { buildRowLayout } from './rowLayout';

interface Data {
  category?: unknown;
  isHidden?: boolean;
  product?: { name: string };
}

/** Groups items with this data. The first child of each item has the same data. */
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
    'categories have the order in which they first occur',
    [{ category: 'PAN' }, { category: 'LACTEOS' }, { category: 'PAN' }],
    { PAN: '0,2', LACTEOS: '1' },
  ],
  ['3 and "3" are the same category', [{ category: 3 }, { category: '3' }], { 3: '0,1' }],
  ['items without a category are left out', [{ category: 0 }, { category: '' }, {}], {}],
  [
    'hidden items are left out, and so are categories without other items',
    [
      { category: 'PAN', isHidden: true },
      { category: 'LACTEOS', isHidden: true },
      { category: 'PAN' },
    ],
    { PAN: '2' },
  ],
])('grouping by category: %s', (_, data, expected) => {
  expect(group(data)).toEqual(expected);
});

test("the search needs every word, in any order, in the data of the item's first child", () => {
  const names = ['Leche entera', 'Pan integral', 'Leche de almendra (entera)'];
  const data = names.map((name) => ({ category: 'TODO', product: { name } }));
  const search = { filterEnabled: true, filterProperty: 'product.name' };
  expect(group(data, { ...search, searchInput: 'ENTERA leché' })).toEqual({ TODO: '0,2' });
  expect(group(data, { ...search, searchInput: '(' })).toEqual({ TODO: '2' });
});

test('row offsets include separators only between the items of a section', () => {
  const section = (title: string, count: number) => ({ title, data: Array(count).fill({}) });
  const layout = buildRowLayout([section('A', 2), section('B', 1)], { header: 40, item: 100 });
  const offsets = [0, 1, 2, 3, 4, 5].map((index) => layout(undefined, index).offset);
  expect(offsets).toEqual([0, 40, 140.5, 240.5, 240.5, 280.5]);
});
