import { AppStateConstants } from './constants';
import { appStateCreateStore } from './createStore';
import { followOtherTabs } from './otherTabs';

interface Write {
  from: Tab;
  key: string;
  newValue: string | null;
}

/** A simulated browser tab, with its own copy of the storage. Writes of other tabs arrive later. */
interface Tab {
  texts: Map<string, string>;
  writes: number;
  sent: Write[];
  arriving: Write[];
  events: Write[];
  listeners: Record<string, (event: object) => void>;
}

function openBrowser() {
  const tabs: Tab[] = [];
  let running: Tab;
  let isFull = false;

  const keep = ({ texts }: Tab, { key, newValue }: Write) =>
    newValue === null ? texts.delete(key) : texts.set(key, newValue);
  const write = (key: string, newValue: string | null) => {
    if ((running.texts.get(key) ?? null) === newValue) return;
    if (isFull && newValue !== null) throw new Error('full');
    const written = { from: running, key, newValue };
    keep(running, written);
    running.writes += 1;
    running.sent.push(written);
  };
  const storage = {
    getItem: (key: string) => running.texts.get(key) ?? null,
    setItem: write,
    removeItem: (key: string) => write(key, null),
  };
  jest.spyOn(globalThis, 'localStorage', 'get').mockReturnValue(storage as unknown as Storage);
  jest.spyOn(globalThis, 'addEventListener').mockImplementation((type, listener) => {
    running.listeners[type] = listener as (event: object) => void;
  });

  const run = async <T>(tab: Tab, task: () => T) => {
    running = tab;
    const result = await task();
    await new Promise(process.nextTick);
    return result;
  };
  /**
   * The three steps in which a browser passes a write on to other tabs: it sends the write, receives
   * it in each tab, and fires a `storage` event. Each step takes one write and can happen at any
   * time, so a test decides which tab takes which step next.
   */
  const steps = [
    ({ sent }: Tab) =>
      sent.splice(0, 1).forEach((next) => tabs.forEach((tab) => tab.arriving.push(next))),
    (tab: Tab) =>
      tab.arriving.splice(0, 1).forEach((next) => {
        if (next.from === tab) return;
        const isOwn = ({ from, key }: Write) => from === tab && key === next.key;
        if (![...tab.sent, ...tab.arriving].some(isOwn)) keep(tab, next);
        tab.events.push(next);
      }),
    ({ events, listeners }: Tab) =>
      events.splice(0, 1).forEach((event) => listeners.storage?.(event)),
  ];

  return {
    setFull: (value: boolean) => (isFull = value),
    async open() {
      const texts = new Map(tabs[0]?.texts);
      const tab: Tab = { texts, writes: 0, sent: [], arriving: [], events: [], listeners: {} };
      tabs.push(tab);
      const store = await run(tab, () =>
        appStateCreateStore({
          appId: 'app',
          projectId: 'project',
          buildOrders: {},
          functions: { areEnabled: true, definitions: {} },
          localStorage: {
            getItem: async (key) => storage.getItem(key),
            setItem: async (key, text) => storage.setItem(key, text),
            removeItem: async (key) => storage.removeItem(key),
          },
        }),
      );
      await run(tab, () => followOtherTabs(store));
      return {
        cart: () => (store.getState().localStorage.data as { CARRITO?: object }).CARRITO ?? {},
        update: (payload: object) =>
          run(tab, () =>
            store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload }),
          ),
        listen: (listener: (value: unknown) => void) =>
          store.dispatch({
            type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER,
            payload: { path: 'CARRITO', listener },
          }),
        /** Suspends the tab: its page is in the back/forward cache and gets no events. */
        sleep: () => tabs.splice(tabs.indexOf(tab), 1),
        wake() {
          tab.texts = new Map(tabs[0]?.texts);
          tabs.push(tab);
          return run(tab, () => tab.listeners.pageshow?.({ persisted: true }));
        },
        writes: () => tab.writes,
        step: (number: number) => run(tab, () => steps[number]?.(tab)),
      };
    },
    /** Takes steps until all writes have reached all tabs. */
    async settle() {
      const isSettled = ({ sent, arriving, events }: Tab) =>
        ![...sent, ...arriving, ...events].length;
      while (!tabs.every(isSettled)) {
        for (const tab of tabs) for (const step of steps) await run(tab, () => step(tab));
      }
    },
  };
}

afterEach(() => jest.restoreAllMocks());

test('cart changes reach other tabs, even one that was suspended', async () => {
  const browser = openBrowser();
  const [one, other] = [await browser.open(), await browser.open()];
  await one.update({ CARRITO: { a: 1, b: 1 } });
  await browser.settle();
  const heard: unknown[] = [];
  other.listen((cart) => heard.push(cart));
  await one.update({ 'CARRITO/a': undefined });
  await one.update({ 'CARRITO/c': 1 });
  for (const step of [0, 1]) {
    for (let write = 0; write < 9; write += 1) {
      await one.step(step);
      await other.step(step);
    }
  }
  await browser.settle();
  expect(heard).toEqual([{ b: 1 }, { b: 1, c: 1 }]);
  expect(other.writes()).toBe(0); // writing after the first change would undo the second
  other.sleep();
  await one.update({ CARRITO: undefined });
  await browser.settle();
  await other.wake();
  expect(other.cart()).toEqual({});
});

test('if storage is full, a tab keeps its cart, and the others get it once there is room', async () => {
  const browser = openBrowser();
  const [one, other] = [await browser.open(), await browser.open()];
  browser.setFull(true);
  await one.update({ 'CARRITO/a': 1 });
  one.sleep();
  await one.wake();
  expect(one.cart()).toEqual({ a: 1 });
  browser.setFull(false);
  await one.update({ 'CARRITO/b': 1 });
  await browser.settle();
  expect([one.cart(), other.cart()]).toEqual([
    { a: 1, b: 1 },
    { a: 1, b: 1 },
  ]);
});

test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'tabs that write at the same time lose no changes (seed %i)',
  async (seed) => {
    let last = seed;
    const random = (count: number) => (last = (last * 48_271) % 2_147_483_647) % count;
    const browser = openBrowser();
    const tabs = [await browser.open(), await browser.open()];
    const wanted: Record<string, unknown> = {};
    for (let count = 0; count < 300; count += 1) {
      const number = random(2);
      const { cart, step, update } = tabs[number]!;
      if (random(3)) {
        await step(random(3));
        continue;
      }
      const line = `${number}-${random(3)}`;
      wanted[line] = random(3) ? { Cantidad: count } : undefined;
      const all = { ...cart(), [line]: wanted[line] };
      await update(random(2) ? { CARRITO: all } : { [`CARRITO/${line}`]: wanted[line] });
    }
    await browser.settle();
    tabs.push(await browser.open()); // as after a restart
    for (const { cart } of tabs) expect(cart()).toEqual(wanted);
  },
);
