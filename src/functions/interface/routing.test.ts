import type { Callable } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateBuildReducer } from '@/shell/appState/reducer';

import { prepareDefinition } from '../../../test/runDefinition';

import { buildBackPage } from './backPage';
import { pushPage } from './pushPage';
import { replacePage } from './replacePage';
import { replaceTopPage } from './replaceTopPage';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function prepareApp() {
  const pages = Object.fromEntries(
    ['home', 'search', 'product', 'cart'].map((id) => [id, { id, tag: 'page', controls: [] }]),
  );
  Object.assign(pages.home ?? {}, { initialPage: true });
  const reducer = appStateBuildReducer({ buildOrders: { pages } } as never);
  const app = prepareDefinition(undefined, {
    state: reducer(undefined, { type: -1 }),
    reduce: reducer,
    root: { isInDevelopment: true },
  });
  const call = (kind: Callable, entryVars = {}) => kind({ ...app, entryVars } as never);
  return {
    open: (kind: Callable, pageId: string, entries = {}) =>
      call(kind, { pageTransition: { pageId }, ...entries }),
    back: (entries = {}) => call(buildBackPage, entries),
    call,
    /** Advances the clock, for example until a transition has ended. */
    wait: (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds),
    stack: () => app.store.getState().routing.stack.map(({ pageId }) => pageId),
    top: () => app.store.getState().routing.stack.at(-1),
    alerts: () => app.trace.filter((entry) => 'alert' in (entry as object)),
  };
}

test('a page opens on top with its parameters, and replaceTopPage replaces only that page', () => {
  const app = prepareApp();
  app.call(pushPage, { pageTransition: { pageId: 'product', params: { id: 7 } } });
  expect(app.stack()).toEqual(['home', 'product']);
  expect(app.top()).toMatchObject({ params: { id: 7 }, transition: {} });
  app.open(replaceTopPage, 'cart', { transition: 'FadeIn' });
  expect(app.stack()).toEqual(['home', 'cart']);
  expect(app.top()?.transition).toEqual({ type: 'FadeIn' });
});

test('replacePage removes the pages beneath, but not one opened in the meantime', async () => {
  const app = prepareApp();
  app.open(pushPage, 'search');
  app.open(replacePage, 'cart', { transition: 'FadeIn', transitionSpeed: 'Slow' });
  app.open(pushPage, 'product');
  await app.wait(799);
  expect(app.stack()).toEqual(['home', 'search', 'cart', 'product']);
  await app.wait(1);
  expect(app.stack()).toEqual(['cart', 'product']);
  app.open(replacePage, 'home');
  expect(app.stack()).toEqual(['home']);
});

test('going back during a replace animation does not close the new page', async () => {
  const app = prepareApp();
  app.open(replacePage, 'cart', { transition: 'FadeIn' });
  app.back();
  app.back({ transition: 'FadeOut' });
  app.call(({ store }) => void store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK }));
  expect(app.top()).toMatchObject({ pageId: 'cart', transition: { type: 'FadeIn' } });
  app.open(pushPage, 'product');
  app.back();
  expect(app.stack()).toEqual(['home', 'cart']);
  await app.wait(400);
  expect(app.stack()).toEqual(['cart']);
});

test('two quick presses on back close only one page, and not one opened since', async () => {
  const app = prepareApp();
  app.open(pushPage, 'search');
  app.back({ transition: 'SlideTopOut' });
  app.back({ transition: 'SlideTopOut' });
  app.open(pushPage, 'cart');
  await app.wait(400);
  expect(app.stack()).toEqual(['home', 'cart']);
  app.back({ transition: 'Sideways' });
  expect(app.stack()).toEqual(['home', 'cart']);
  app.back({ transitionSpeed: 'Fast' });
  app.back();
  expect(app.stack()).toEqual(['home']);
  expect(app.alerts()).toEqual([]);
});

test.each<[Callable, object, alert: string[]]>([
  [pushPage, { pageTransition: null }, ['[pushPage] Invalid page transition', 'null']],
  [
    pushPage,
    { pageTransition: { pageId: 7 } },
    ['[pushPage] Invalid page transition', '{"pageId":7}'],
  ],
  [replaceTopPage, { transition: 'Up' }, ['[replaceTopPage] Invalid transition', 'Up']],
  [replacePage, { transitionSpeed: 'slow' }, ['[replacePage] Invalid transition speed', 'slow']],
  [replacePage, { pageTransition: { pageId: 'x' } }, ['[replacePage] INVALID TARGET PAGE', 'x']],
])('%p refuses %j', (kind, entryVars, alert) => {
  const app = prepareApp();
  app.call(kind, entryVars);
  expect([app.stack(), app.alerts()]).toEqual([['home'], [{ alert }]]);
});

test('nothing happens if no page is given', () => {
  const app = prepareApp();
  for (const kind of [pushPage, replacePage, replaceTopPage]) app.call(kind);
  expect([app.stack(), app.alerts()]).toEqual([['home'], []]);
});
