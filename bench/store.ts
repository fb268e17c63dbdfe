import type { Control, Page } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { KeyValueStorage } from '@/shell/appState/state';
import { shortId } from '@/shell/shortId';

import { mediansOf, printFigure } from './shared/figures';

const PAGES = 45;
const DEPTH = 5;

const makeText = (): Control => ({
  id: shortId(),
  tag: 'text',
  text: 'Total',
  style: { fontSize: 14 },
  events: [],
});

/** A page like those of the app: nested containers with a row of texts in each. */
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

/** Returns the median duration of a turn in milliseconds. */
function medianTime(turns: number, act: (turn: number) => void) {
  const runs = Array.from({ length: turns }, (_, turn) => {
    const begin = performance.now();
    act(turn);
    return { time: performance.now() - begin };
  });
  return mediansOf(runs).time;
}

/** Returns the median duration of an update in microseconds. */
function measureControlUpdate(controls: number) {
  const pages = makePages(controls);
  const store = makeStore(pages);
  const targets = pages.map(deepest);
  const type = AppStateConstants.BO_UPDATE_CONTROL_BY_ID;
  const time = medianTime(20_000, (turn) => {
    const control = targets[turn % targets.length];
    store.dispatch({ type, payload: { control, dataToUpdate: { text: `$${turn}` } } });
  });
  return time * 1000;
}

/** Returns the milliseconds that a database read takes to update a cache of 3,500 products. */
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
  return medianTime(200, read);
}

function measureCreation() {
  const pages = makePages(5000);
  return medianTime(20, () => void makeStore(pages));
}

measureControlUpdate(500); // warms the engine up
printFigure('store: control update, 500 controls', measureControlUpdate(500), 'µs', 'below 50');
printFigure('store: control update, 5,000 controls', measureControlUpdate(5000), 'µs', 'below 50');
printFigure('store: creation, 5,000 controls', measureCreation(), 'ms', 'below 100');
printFigure('store: update of a full database cache', measureCacheUpdate(), 'ms', 'below 10');
