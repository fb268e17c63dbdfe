import { runFunction } from '../../../test/runFunction';

import { getLocation } from './geolocation';
import { buildCallableGetLocation } from './getLocation';
import { watchLocationCallable } from './watchLocation';

interface Watch {
  report: (position: object) => void;
  fail: (error: unknown) => void;
}

const here = { coords: { latitude: 19.4, longitude: -99.1 }, timestamp: 1 };
const watches = new Map<number, Watch>();
const accuracies: unknown[] = [];

const geolocation = {
  getCurrentPosition: (report: Watch['report'], _fail: unknown, options: PositionOptions) => {
    accuracies.push(options.enableHighAccuracy);
    report(here);
  },
  watchPosition: (report: Watch['report'], fail: Watch['fail']) => {
    const id = watches.size + 1;
    watches.set(id, { report, fail });
    return id;
  },
  clearWatch: (id: number) => void watches.delete(id),
};

beforeAll(() => Object.defineProperty(navigator, 'geolocation', { value: geolocation }));

test.each([
  ['', false],
  ['lowPower', false],
  ['highAccuracy', true],
])('the accuracy %j requests a precise position: %s', async (desiredAccuracy, isHigh) => {
  const kind = buildCallableGetLocation({ onGetLocation: getLocation });
  const { ran } = await runFunction(kind, { desiredAccuracy });
  expect(ran).toEqual([['geoSuccess', here.coords]]);
  expect(accuracies.pop()).toBe(isHigh);
});

test('a position that cannot be read is reported with the error message', async () => {
  const onGetLocation = () => Promise.reject({ code: 1, message: 'User denied Geolocation' });
  const kind = buildCallableGetLocation({ onGetLocation });
  expect((await runFunction(kind)).ran).toEqual([['geoError', 'User denied Geolocation']]);
  const { ran } = await runFunction(kind, { desiredAccuracy: 'HighAccuracy' });
  expect(ran).toEqual([['geoError', 'Invalid desiredAccuracy: HighAccuracy']]);
});

interface Question extends Watch {
  timeout?: number;
}

test.each([
  [
    'whose device finds no position',
    ({ fail, timeout }: Question) => void setTimeout(fail, timeout, { message: 'Timeout expired' }),
    15_000,
    'geoError',
  ],
  [
    'who takes 50 seconds to grant the permission',
    ({ report }: Question) => void setTimeout(report, 50_000, here),
    50_000,
    'geoSuccess',
  ],
  ['who ignores the permission request', () => undefined, 60_000, 'geoError'],
])('the request for a position ends for a shopper %s', async (_, answer, time, list) => {
  jest.useFakeTimers();
  jest
    .spyOn(geolocation, 'getCurrentPosition')
    .mockImplementationOnce((report, fail, { timeout }) =>
      answer({ report, fail: fail as Watch['fail'], timeout }),
    );
  const running = runFunction(buildCallableGetLocation({ onGetLocation: getLocation }));
  await jest.advanceTimersByTimeAsync(time);
  jest.useRealTimers();
  expect((await running).ran).toEqual([[list, expect.anything()]]);
});

function prepareRoutes() {
  const listeners = new Set<() => void>();
  const stack = [{ key: 'map' }];
  const store = {
    getState: () => ({ routing: { stack } }),
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const openPage = (key: string) => {
    stack.push({ key });
    listeners.forEach((listener) => listener());
  };
  return { store, stack, listeners, openPage };
}

test('only the latest watch reports positions, and only until the page changes', async () => {
  const { store, listeners, openPage } = prepareRoutes();
  const first = await runFunction(watchLocationCallable, { aq: '5' }, { store });
  const second = await runFunction(watchLocationCallable, {}, { store });
  expect(watches.size).toBe(1);
  const [watch] = watches.values();
  watch?.report(here);
  watch?.fail({ message: 'No signal' });
  watch?.fail({ code: 2 });
  openPage('cart');
  watch?.report(here);
  expect([first.ran, second.ran]).toEqual([
    [],
    [
      ['ao', expect.objectContaining({ timestamp: 1 })],
      ['ap', 'No signal'],
      ['ap', '{"code":2}'],
    ],
  ]);
  expect([watches.size, listeners.size]).toEqual([0, 0]);
});

test('a watch ends if the page changes before it has started', async () => {
  const { store, openPage } = prepareRoutes();
  const started = runFunction(watchLocationCallable, {}, { store });
  while (watches.size === 0) await Promise.resolve();
  openPage('cart');
  await started;
  expect(watches.size).toBe(0);
});

test.each([
  [{ aq: 'abc' }, 'interval must be a number'],
  [{ au: 'true' }, 'enableHighAccuracy must be a boolean'],
])('a watch with %j is refused: %s', async (entryVars, reason) => {
  const { store } = prepareRoutes();
  const { ran } = await runFunction(watchLocationCallable, entryVars, { store });
  expect([ran, watches.size]).toEqual([[['ap', reason]], 0]);
});

test('no watch starts if no page is open', async () => {
  const { store, stack } = prepareRoutes();
  stack.length = 0;
  const { ran } = await runFunction(watchLocationCallable, {}, { store });
  expect([ran.length, watches.size]).toEqual([1, 0]);
});
