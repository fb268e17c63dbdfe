import type { Control, FlatList, Page } from '@/definition/controlRecords';
import type { Callable, Cancelable } from '@/processor/types';
import { appStateBuildReducer } from '@/shell/appState/reducer';

import { outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

import { modifyControl } from './modifyControl';
import { callablePushCollectionDOM } from './pushCollectionDOM';

const item = (path: string) => ({ source: 'listItemData', subPath: { subAtribute: self(path) } });

const name = { id: 'name', tag: 'text', text: 'Nombre' };
const price = { id: 'price', tag: 'text', text: '$0', style: {} };
const card = {
  id: 'card',
  tag: 'View',
  style: { height: { value: 100 } },
  controls: [name, price],
};
const list = { id: 'list', tag: 'flatList', isDynamicLoadingEnabled: true, controls: [card] };
const page = { id: 'page', tag: 'page', initialPage: true, controls: [list] };

/** The prices of late items arrive only once the test has called `open`. */
function buildPriceReader() {
  let open = () => {};
  const gate = new Promise<void>((resolve) => (open = resolve));
  const readPrice: Callable = ({ entryVars: { isLate, price: value } }) =>
    isLate ? gate.then(() => value) : value;
  return { open, readPrice };
}

const priceSteps = {
  read: { function: 'readPrice', entryVars: { isLate: item('isLate'), price: item('price') } },
  give: {
    function: 'onComputeCallback',
    entryVars: { returnValue: outVar('read') },
  },
};
const computedPrice = { source: 'computeFunction', process: ['read', 'give'] };

const instructions = {
  listControlId: 'list',
  modifications: {
    name: { props: { text: item('name') } },
    price: { props: { text: computedPrice, 'style|color': self('palette:primary:500') } },
    card: { events: [{ id: 'evn', type: 'onPress', process: ['buy'] }] },
  },
};

type Fill = Record<string, unknown>;

function prepareShop(fills: Record<string, Fill>) {
  const records = Object.entries(fills).map(([id, fill]) => {
    const entries = Object.entries({ listInstructions: instructions, ...fill });
    const entryVars = Object.fromEntries(entries.map(([entry, value]) => [entry, self(value)]));
    return [id, { function: 'pushCollectionDOM', entryVars, callback: { onDone: [`${id}Done`] } }];
  });
  const notes = Object.keys(fills).map((id) => [
    `${id}Done`,
    { function: 'note', entryVars: { value: self(`${id} done`) } },
  ]);
  const functions: Record<string, object> = {
    ...Object.fromEntries([...records, ...notes]),
    ...priceSteps,
    buy: { function: 'note', entryVars: { value: item('name') } },
  };
  for (const id of Object.keys(functions)) functions[id] = { id, ...functions[id] };

  const pages = { page } as unknown as Record<string, Page>;
  const reducer = appStateBuildReducer({ buildOrders: { pages, functions } } as never);
  const contexts = new Map<string, object>();
  const updaters: Record<string, Cancelable | undefined> = {};
  const { open, readPrice } = buildPriceReader();
  const shop = prepareDefinition(undefined, {
    callables: {
      pushCollectionDOM: callablePushCollectionDOM,
      modifyDOM: modifyControl,
      readPrice,
    },
    state: reducer(undefined, { type: -1 }),
    reduce: reducer,
    root: {
      controlListUpdatersById: updaters,
      registerListUpdater: (id, updater) => void (updaters[id] = updater),
      setControlRunContext: (id, context) => void contexts.set(id, context),
      getControlRunContext: (id) => contexts.get(id ?? ''),
      dropRunContexts: () => undefined,
    },
  });
  const readList = () => shop.store.getState().flattedControls.get('list')?.control;
  const readCards = () => readList()?.controls as Control[];
  return {
    ...shop,
    async fill(id: string) {
      await shop.run([id]);
      await settle();
    },
    async openGate() {
      open();
      await settle();
    },
    readList,
    readCards,
    readTexts: () =>
      readCards().map(({ controls }) => (controls as { text: unknown }[]).map((one) => one.text)),
    notes: () => shop.trace.filter((entry) => typeof entry === 'string'),
    writes: () => shop.trace.filter((entry) => typeof entry === 'object').length,
  };
}

/** Waits long enough for items to be written, but not for slow values to time out. */
const settle = () => jest.advanceTimersByTimeAsync(100);

const products = (count: number, ...late: number[]) =>
  Array.from({ length: count }, (_, place) => ({
    name: `P${place}`,
    price: `$${place}`,
    isLate: late.includes(place),
  }));
const texts = (count: number) => products(count).map((one) => [one.name, one.price]);
const idOf = (control: Control | string) => (typeof control === 'string' ? control : control.id);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('items appear in order, and pressing one reads its own product', async () => {
  const shop = prepareShop({ fill: { listData: products(25, 3, 11) } });
  await shop.fill('fill');
  expect([shop.readTexts(), shop.notes()]).toEqual([texts(3), []]);
  await shop.openGate();
  expect([shop.readTexts(), shop.notes()]).toEqual([texts(25), ['fill done']]);

  const seventh = shop.readCards()[7];
  expect(seventh).toMatchObject({ style: card.style, events: [{ process: ['buy'] }] });
  expect(seventh?.controls?.[1]).toMatchObject({
    style: { color: { type: 'palette', value: { base: 'primary', shade: '500' } } },
  });
  await shop.run(['buy'], { controlCallerId: seventh?.id });
  expect(shop.notes()).toEqual(['fill done', 'P7']);
  const ids = shop.readCards().flatMap(({ id, controls = [] }) => [id, ...controls.map(idOf)]);
  expect(new Set(ids).size).toBe(75);
});

test('a refill keeps the controls of unchanged items, except if they have onLoad', async () => {
  const offer = { id: 'evn', type: 'onLoad', process: [] };
  const { modifications } = instructions;
  const listInstructions = {
    ...instructions,
    modifications: { ...modifications, price: { ...modifications.price, events: [offer] } },
  };
  const cheaper = products(3).map((one) => (one.name === 'P1' ? { ...one, price: '$0' } : one));
  const shop = prepareShop({
    first: { listData: products(3), listInstructions },
    second: { listData: cheaper, listInstructions },
  });
  const idsOf = () =>
    shop.readCards().map(({ id, controls = [] }) => [id, ...controls.map(idOf)] as const);
  await shop.fill('first');
  const before = idsOf();
  await shop.fill('second');
  const isKept = idsOf().map((ids, place) => ids.map((id, at) => id === before[place]![at]));
  expect(isKept).toEqual([
    [true, true, false],
    [false, false, false],
    [true, true, false],
  ]);
  expect(shop.readTexts()[1]).toEqual(['P1', '$0']);
});

test('items that are ready at the same time are written together', async () => {
  const shop = prepareShop({ fill: { listData: products(100) } });
  await shop.fill('fill');
  expect([shop.readTexts(), shop.notes()]).toEqual([texts(100), ['fill done']]);
  expect(shop.writes()).toBeLessThanOrEqual(5);
});

test('a price that does not arrive does not hide the other products', async () => {
  const shop = prepareShop({ fill: { listData: products(25, 3) } });
  await shop.fill('fill');
  await jest.advanceTimersByTimeAsync(1_000);
  const shown = texts(25);
  shown[3] = ['P3', '$0'];
  expect([shop.readTexts(), shop.notes()]).toEqual([shown, ['fill done']]);
  await shop.openGate();
  expect([shop.readTexts(), shop.notes()]).toEqual([texts(25), ['fill done']]);
});

test('a new fill replaces one that is still running', async () => {
  const shop = prepareShop({
    slow: { listData: products(25, 5) },
    second: { listData: products(3) },
    none: { listData: 'nothing' },
  });
  await shop.fill('slow');
  expect(shop.readTexts()).toEqual(texts(5));
  await shop.fill('second');
  await shop.openGate();
  expect([shop.readTexts(), shop.notes()]).toEqual([texts(3), ['second done']]);
  await shop.fill('none');
  expect([shop.readTexts(), shop.notes()]).toEqual([[], ['second done', 'none done']]);
  await shop.fill('second');
  expect(shop.readTexts()).toEqual(texts(3));
});

test('a refill keeps the old items until there are as many new ones', async () => {
  const shop = prepareShop({
    first: { listData: products(10) },
    more: { listData: products(20, 5) },
  });
  await shop.fill('first');
  const old = shop.readCards();
  await shop.fill('more');
  expect(shop.readCards()).toBe(old);
  await shop.openGate();
  expect(shop.readTexts()).toEqual(texts(20));
});

test('a hidden item stays hidden when its late values arrive', async () => {
  const late = { ...computedPrice, executeAfterRender: true };
  const modifications = {
    name: { props: { text: item('name') } },
    price: { props: { text: late } },
  };
  const listInstructions = { listControlId: 'list', modifications };
  const shop = prepareShop({ fill: { listData: products(3, 0, 1, 2), listInstructions } });
  await shop.fill('fill');
  expect([shop.readTexts()[1], shop.notes()]).toEqual([['P1', '$0'], ['fill done']]);
  const entryVars = { element: shop.readCards()[1], property: 'isHidden', data: true };
  modifyControl({ ...shop, entryVars } as never);
  await shop.openGate();
  expect(shop.readTexts()).toEqual(texts(3));
  expect(shop.readCards().map(({ isHidden }) => !!isHidden)).toEqual([false, true, false]);
});

test.each<[Fill, listOptions: object, names: string[]]>([
  [{ listData: { b: { name: 'b' }, gone: null, A: { name: 'a' } } }, {}, ['a', 'b']],
  [{ listData: { 10: { name: 'x' }, 9: { name: 'y' } } }, {}, ['x', 'y']],
  [
    { listData: [{ name: 'b', at: 10 }, { name: 'c' }, { name: 'a', at: 9 }] },
    { orderByEnabled: true, orderByField: 'at' },
    ['a', 'b', 'c'],
  ],
  [{ listData: [{ name: 'a' }, { name: 'b' }], listReverse: true }, {}, ['b', 'a']],
])(
  'the fill %j with the options %j shows the items in the order %j',
  async (fill, listOptions, names) => {
    const shop = prepareShop({
      fill: { ...fill, listInstructions: { ...instructions, listOptions } },
    });
    await shop.fill('fill');
    expect(shop.readTexts().map(([label]) => label)).toEqual(names);
  },
);

test('a fill without columns restores the original number of columns', async () => {
  const fill = (listOptions: object) => ({
    listData: [],
    listInstructions: { listControlId: 'list', listOptions },
  });
  const shop = prepareShop({
    wide: fill({ numColumnsEnabled: true, numColumnsField: 3 }),
    plain: fill({}),
  });
  const columns = [];
  for (const name of ['wide', 'plain', 'wide', 'plain']) {
    await shop.fill(name);
    columns.push((shop.readList() as FlatList).numColumns);
  }
  expect(columns).toEqual([3, undefined, 3, undefined]);
});

test('a fill sets the columns, direction and search field of the list', async () => {
  const listOptions = {
    numColumnsEnabled: true,
    numColumnsField: 3,
    filterListEnabled: true,
    filterProperty: 'Nombre',
    filterPlaceholder: 'Buscar por nombre',
  };
  const listInstructions = { listControlId: 'list', listOptions };
  const shop = prepareShop({ fill: { listData: [], listInstructions, scrollInverted: true } });
  await shop.fill('fill');
  expect(shop.readList()).toMatchObject({
    numColumns: 3,
    inverted: true,
    isHorizontal: false,
    filterEnabled: true,
    filterProperty: 'Nombre',
    filterPlaceholder: 'Buscar por nombre',
  });
});
