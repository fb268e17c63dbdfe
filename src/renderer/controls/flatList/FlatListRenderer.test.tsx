import { act, fireEvent, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { Control, FlatList } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';
import { buildSettings } from '@/shell/buildSettings';

import { makeProbe, noting, on, onePage, renderPages } from '../../../../test/renderPages';

import { isMatched } from './isMatched';

const item = (index: number, style: object = { height: { value: 100 } }): Control => ({
  id: `item${index}`,
  tag: 'View',
  style,
  controls: [{ id: `name${index}`, tag: 'text', text: `Producto ${index}` }],
});

const items = (count: number, style?: object) =>
  Array.from({ length: count }, (_, index) => item(index, style));

/** Draws a list and records the props that `Render.FlatList` gets. */
async function drawList(list: Partial<FlatList>) {
  const { Probe, handed } = makeProbe(({ data, renderItem }) =>
    data.map((entry: { key: string }) => <div key={entry.key}>{renderItem({ item: entry })}</div>),
  );
  const control = { id: 'list', tag: 'flatList', ...list } as FlatList;
  const app = await renderPages(
    {
      pages: { ...onePage(control), other: { id: 'other', tag: 'page' } },
      functions: { ended: noting('end') },
    },
    { context: { Render: { ...Render, FlatList: Probe } } },
  );
  return { ...app, handed };
}

test('reaching the end shows one more page of items, and runs the event only if there are no more', async () => {
  const { handed, trace, settle } = await drawList({
    controls: items(25),
    events: [on('onReachEnd', 'ended')],
  });
  const counts = [handed().data.length];
  for (let turn = 0; turn < 3; turn += 1) {
    act(() => handed().onEndReached({ distanceFromEnd: 0 }));
    counts.push(handed().data.length);
  }
  await settle();
  expect([counts, trace]).toEqual([[10, 19, 25, 25], ['end']]);
});

test('if a covered list reaches its end, the event runs when its page is back on top', async () => {
  const { handed, trace, send, settle } = await drawList({
    controls: items(3),
    events: [on('onReachEnd', 'ended')],
  });
  await send({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'other' } });
  act(() => handed().onEndReached());
  await settle();
  expect(trace).toEqual([]);
  await send({ type: AppStateConstants.ROUTING_GO_BACK });
  expect(trace).toEqual(['end']);
});

test('items added after the end was reached show at once in a new row', async () => {
  const cards = (count: number) => items(count, { height: { value: 240 } });
  const { handed, update } = await drawList({ controls: cards(20), numColumns: 3 });
  const rows = () => Math.ceil(handed().data.length / 3);
  for (let turn = 0; turn < 6; turn += 1) act(() => handed().onEndReached());
  expect(rows()).toBe(7);
  await update('list', { controls: cards(40) });
  expect(rows()).toBeGreaterThan(7);
});

test('hidden items do not count towards a page of the list', async () => {
  const hidden = items(12).map((control) => ({ ...control, isHidden: true }));
  const { handed, update } = await drawList({ controls: [...hidden, ...items(25).slice(12)] });
  const keys = () => handed().data.map(({ key }: { key: string }) => key);
  expect(keys()).toEqual(
    items(22)
      .slice(12)
      .map(({ id }) => id),
  );
  await update('item3', { isHidden: false });
  expect(keys()[0]).toBe('item3');
});

test('clearing a search shows as many pages of the list as before', async () => {
  const { handed } = await drawList({
    controls: items(60),
    filterEnabled: true,
    filterProperty: 'Nombre',
  });
  const end = () => act(() => handed().onEndReached());
  for (let turn = 0; turn < 7; turn += 1) end();
  const search = (value: string) =>
    fireEvent.change(screen.getByPlaceholderText('Search by Nombre'), { target: { value } });
  search('nada');
  end();
  search('');
  expect(handed().data).toHaveLength(60);
});

test.each<[string, Partial<FlatList>, object]>([
  ['with three columns sets numColumns', { numColumns: 3 }, { numColumns: 3, horizontal: false }],
  ['with one column does not set numColumns', { numColumns: 1 }, { numColumns: undefined }],
  ['ignores a text as numColumns', { numColumns: '3' as never }, { numColumns: undefined }],
  ['is empty if its items have no height', { controls: items(3, {}) }, { data: [] }],
  [
    'is empty if its items are higher than a page',
    { controls: items(3, { height: { value: 961 } }) },
    { data: [] },
  ],
  ['is empty if its items are not in an array', { controls: 'none' as never }, { data: [] }],
])('a list %s', async (_, list, expected) => {
  const { handed } = await drawList({ controls: items(3), ...list });
  expect(handed()).toMatchObject(expected);
});

test.each([
  [1, 4],
  [1.2, 3],
])(
  'at %s times the normal font size there is room for %s of four columns',
  async (scale, numColumns) => {
    jest.replaceProperty(buildSettings, 'letterScale', scale);
    const { handed } = await drawList({ controls: items(4), numColumns: 4 });
    expect(handed().numColumns).toBe(numColumns);
    jest.restoreAllMocks();
  },
);

test("the search looks in one property of the items' data and takes special characters literally", async () => {
  const { processor } = await drawList({
    controls: items(3),
    filterEnabled: true,
    filterProperty: 'Nombre',
    filterPlaceholder: 'Buscar por nombre',
  });
  ['Café (1 L)', 'Leche', undefined].forEach((Nombre, index) =>
    processor.root.setControlRunContext(`item${index}`, {
      processor,
      itemContext: { id: String(index), data: { Nombre } },
    }),
  );
  const search = (value: string) => {
    fireEvent.change(screen.getByPlaceholderText('Buscar por nombre'), { target: { value } });
    return screen.queryAllByText(/^Producto/).map((text) => text.textContent);
  };
  expect(search('cafe (')).toEqual(['Producto 0']);
  expect(search('.')).toEqual([]);
  expect(search('')).toHaveLength(3);
});

test('changing a text inside an item does not pass a new array to the list', async () => {
  const { handed, update } = await drawList({ controls: items(3) });
  const { data } = handed();
  await update('name1', { text: 'Pan' });
  expect(screen.queryByText('Pan')).not.toBeNull();
  expect(handed().data).toBe(data);
});

test.each([
  ['jamon', 'JAMÓN DE PAVO', true],
  ['ñ', 'PINA', true],
  ['a.b', 'axb', false],
  ['', '', true],
])('searching for "%s" in "%s" returns %s', (query, text, expected) => {
  expect(isMatched(query, text)).toBe(expected);
});
