import type { Control, Page } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { KeyValueStorage } from '@/shell/appState/state';
import { shortId } from '@/shell/shortId';

const PAGES = 45;
const DEPTH = 5;

const makeText = (): Control => ({
  id: shortId(),
  tag: 'text',
  text: 'Total',
  style: { fontSize: 14 },
  events: [],
});

/** A page as the app has them: containers in containers, a row of texts in each. */
function makePage(size: number): Page {
  const id = `page_${shortId()}`;
  const row = () => Array.from({ length: Math.round(size / DEPTH) - 1 }, makeText);
  const controls = Array.from({ length: DEPTH - 1 }).reduce<Control[]>(
    (inner) => [{ id: shortId(), tag: 'View', controls: inner, events: [] }, ...row()],
    [makeText(), ...row()],
  );
  return { id, tag: 'page', controls, style: {}, events: [] };
}

const deepest = (control: { controls?: unknown }): Control => {
  const [first] = (control.controls ?? []) as Control[];
  return first ? deepest(first) : (control as Control);
};

const storage: KeyValueStorage = {
  getItem: async () => null,
  setItem: async () => undefined,
  removeItem: async () => undefined,
};

const makePages = (controls: number) =>
  Array.from({ length: PAGES }, () => makePage(controls / PAGES));

const makeStore = (pages: Page[]) =>
  appStateCreateStoreWidthoutInitialize({
    appId: 'app',
    projectId: 'project',
    buildOrders: { pages: Object.fromEntries(pages.map((page) => [page.id, page])) },
    functions: { areEnabled: true, definitions: {} },
    localStorage: storage,
  });

/** Milliseconds that the action takes half of the time. */
function median(turns: number, act: (turn: number) => void) {
  const times = Array.from({ length: turns }, (_, turn) => {
    const begin = performance.now();
    act(turn);
    return performance.now() - begin;
  });
  return times.sort((a, b) => a - b)[Math.floor(turns / 2)]!;
}

function measureControlUpdate(controls: number) {
  const pages = makePages(controls);
  const store = makeStore(pages);
  const targets = pages.map(deepest);
  const type = AppStateConstants.BO_UPDATE_CONTROL_BY_ID;
  return median(20_000, (turn) => {
    const control = targets[turn % targets.length];
    store.dispatch({ type, payload: { control, dataToUpdate: { text: `$${turn}` } } });
  });
}

/** Every read of the database writes the cache, which holds thousands of products by then. */
function measureCacheUpdate() {
  const store = makeStore(makePages(500));
  const type = AppStateConstants.FIREBASE_REALTIME_DATABASE_UPDATE_CACHE;
  const read = (turn: number) => {
    const product = { Nombre: 'LECHE 1/2 L.', PRECIO: turn, DESCRIPCION: 'x'.repeat(200) };
    store.dispatch({
      type,
      payload: { route: { path: `PRODUCTOS/${turn % 3500}` }, data: product },
    });
  };
  for (let turn = 0; turn < 3500; turn++) read(turn);
  return median(200, read);
}

const print = (name: string, value: number, unit: string, goal: string) =>
  console.log([`store: ${name}`, value.toFixed(1), unit, goal].join('\t'));

measureControlUpdate(500); // warms the engine up
print('control update, 500 controls', measureControlUpdate(500) * 1000, 'µs', 'below 50');
print('control update, 5,000 controls', measureControlUpdate(5000) * 1000, 'µs', 'below 50');
const pages = makePages(5000);
const creation = median(20, () => void makeStore(pages));
print('creation, 5,000 controls', creation, 'ms', 'below 100');
print('update of a full database cache', measureCacheUpdate(), 'ms', 'below 10');
