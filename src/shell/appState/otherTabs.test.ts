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

const save = ({ texts }: Tab, { key, newValue }: Write) =>
  newValue === null ? texts.delete(key) : texts.set(key, newValue);

/**
 * A browser passes a write on to other tabs in three steps: it sends the write, receives it in each
 * tab, and fires a `storage` event. Each step handles one write and can happen at any time.
 */
const send = ({ sent }: Tab, tabs: readonly Tab[]) =>
  sent.splice(0, 1).forEach((write) => tabs.forEach((tab) => tab.arriving.push(write)));

const receive = (tab: Tab) =>
  tab.arriving.splice(0, 1).forEach((write) => {
    if (write.from === tab) return;
    const isNewer = ({ from, key }: Write) => from === tab && key === write.key;
    if (![...tab.sent, ...tab.arriving].some(isNewer)) save(tab, write);
    tab.events.push(write);
  });

const fireEvent = ({ events, listeners }: Tab) =>
  events.splice(0, 1).forEach((event) => listeners.storage?.(event));

const steps = [send, receive, fireEvent];

const createAppStore = () =>
  appStateCreateStore({
    appId: 'app',
    projectId: 'project',
    buildOrders: {},
    functions: { areEnabled: true, definitions: {} },
    localStorage: {
      getItem: async (key) => localStorage.getItem(key),
      setItem: async (key, text) => localStorage.setItem(key, text),
      removeItem: async (key) => localStorage.removeItem(key),
    },
  });

function openBrowser() {
  const tabs: Tab[] = [];
  let running: Tab;
  let isFull = false;

  const write = (key: string, newValue: string | null) => {
    if ((running.texts.get(key) ?? null) === newValue) return;
    if (isFull && newValue !== null) throw new Error('full');
    const written = { from: running, key, newValue };
    save(running, written);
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

  /** Runs a task in a tab: `localStorage` and new listeners belong to this tab meanwhile. */
  const run = async <T>(tab: Tab, task: () => T) => {
    running = tab;
    const result = await task();
    await new Promise(process.nextTick);
    return result;
  };

  async function open() {
    const texts = new Map(tabs[0]?.texts);
    const tab: Tab = { texts, writes: 0, sent: [], arriving: [], events: [], listeners: {} };
    tabs.push(tab);
    const store = await run(tab, createAppStore);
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
      take: (step: (typeof steps)[number]) => run(tab, () => step(tab, tabs)),
    };
  }

  /** Sends, receives and reports writes until all of them have reached all tabs. */
  async function settle() {
    const isSettled = ({ sent, arriving, events }: Tab) =>
      ![...sent, ...arriving, ...events].length;
    while (!tabs.every(isSettled)) {
      for (const tab of tabs) for (const step of steps) await run(tab, () => step(tab, tabs));
    }
  }

  return { open, settle, setFull: (value: boolean) => (isFull = value) };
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
  // Delivers both changes before the other tab gets its first `storage` event.
  for (const step of [send, receive]) {
    for (let write = 0; write < 9; write += 1) {
      await one.take(step);
      await other.take(step);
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
      const { cart, take, update } = tabs[number]!;
      if (random(3)) {
        await take(steps[random(3)]!);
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
