import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { Render } from '@/components/atoms/Render';
import type { Control, Page } from '@/definition/controlRecords';
import type { BuildOrders } from '@/definition/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateAction } from '@/shell/appState/state';

import { noting, on, renderPages } from '../../../test/renderPages';

const pages: Record<string, Page> = {
  first: {
    id: 'first',
    tag: 'page',
    initialPage: true,
    events: [on('onFirstLoad', 'firstLoad'), on('onLoad', 'pageLoad')],
    controls: [
      {
        id: 'outer',
        tag: 'View',
        events: [on('onLoad', 'outerLoad')],
        controls: [{ id: 'inner', tag: 'View', events: [on('onLoad', 'innerLoad')] }],
      },
      { id: 'button', tag: 'button', text: 'Pagar', events: [on('onPress', 'pressed')] },
    ],
  },
  second: { id: 'second', tag: 'page', controls: [{ id: 'title', tag: 'text', text: 'Dos' }] },
};

const functions = {
  firstLoad: noting('first'),
  pageLoad: noting('page'),
  outerLoad: noting('outer'),
  innerLoad: noting('inner'),
  pressed: noting('pressed'),
};

/** Returns the style of a page's outermost view. */
async function frameOf(page: Partial<Page>, palette?: BuildOrders['palette']) {
  let frame: AtomStyle = {};
  const SafeAreaView: typeof Render.SafeAreaView = ({ style = {} }) => {
    frame = style;
    return <></>;
  };
  await renderPages(
    { palette, pages: { first: { ...pages.first!, ...page } } },
    { context: { Render: { ...Render, SafeAreaView } } },
  );
  return frame;
}

const push = (pageId: string) => ({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId } });
const back = { type: AppStateConstants.ROUTING_GO_BACK };

test('onLoad runs from the inside out; when the shopper returns, only that of the page runs again', async () => {
  const { trace, send } = await renderPages({ pages, functions });
  expect(trace).toEqual(['inner', 'outer', 'page', 'first']);
  await send(push('second'));
  await send(back);
  expect(trace.slice(4)).toEqual(['page']);
});

/** Simulates that the shopper uses another app for some time. */
function stayAway(minutes: number) {
  const visibility = jest.spyOn(document, 'visibilityState', 'get');
  const clock = jest.spyOn(Date, 'now');
  const turn = (state: DocumentVisibilityState) => {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  turn('hidden');
  clock.mockReturnValue(Date.now() + minutes * 60_000);
  turn('visible');
  clock.mockRestore();
  visibility.mockRestore();
}

test.each([
  ['after half an hour, prices do not load again', 30, 'second', []],
  ['after two hours, prices load again', 120, 'second', ['second']],
  ['after two hours, a page without prices does not load again', 120, 'third', []],
])('when the shopper returns to the app %s', async (...given) => {
  const [, minutes, onTop, loaded] = given;
  const events = [on('onLoad', 'second')];
  const { trace, send, settle } = await renderPages({
    pages: {
      ...pages,
      second: { id: 'second', tag: 'page', showsPrices: true, events },
      third: { id: 'third', tag: 'page', events },
    },
    functions: { ...functions, second: noting('second') },
  });
  await send(push('second'));
  if (onTop !== 'second') await send(push(onTop));
  trace.length = 0;
  stayAway(minutes);
  await settle();
  expect(trace).toEqual(loaded);
});

test('after a page has loaded again, its listeners still run only once per change', async () => {
  const heard = jest.fn();
  const { send, settle } = await renderPages(
    {
      pages: { first: { ...pages.first!, showsPrices: true, events: [on('onLoad', 'listen')] } },
      functions: { ...functions, listen: { function: 'listen' } },
    },
    {
      callables: {
        listen({ store }) {
          const payload = { path: 'CARRITO', listener: heard };
          store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER, payload });
        },
      },
    },
  );
  stayAway(120);
  await settle();
  const payload = { CARRITO: 'nuevo' };
  await send({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload });
  expect(heard.mock.calls).toEqual([['nuevo']]);
});

test('a page is drawn before it loads only if it is still as the shopper left it', async () => {
  const { trace, store, send, settle } = await renderPages({
    pages: { ...pages, second: { ...pages.second!, events: [on('onLoad', 'second')] } },
    functions: { ...functions, second: noting('second') },
  });
  const loadsAtOnce = async (action: AppStateAction) => {
    trace.length = 0;
    act(() => void store.dispatch(action));
    for (let step = 0; step < 50; step += 1) await null; // settles promises, but draws no frame
    const before = [...trace];
    await settle();
    return [before, [...trace]];
  };
  expect(await loadsAtOnce(push('second'))).toEqual([['second'], ['second']]);
  expect(await loadsAtOnce(back)).toEqual([[], ['page']]);
  await send(push('second'));
  expect(await loadsAtOnce(push('second'))).toEqual([['second'], ['second']]);
  // The page loads at once, because it was open twice: the upper instance may have changed the
  // controls that both share.
  expect(await loadsAtOnce(back)).toEqual([['second'], ['second']]);
});

test('a page loads after its controls, even if their code is loaded lazily', async () => {
  const controls = [
    { id: 'weight', tag: 'slider', events: [on('onLoad', 'innerLoad')] },
    { id: 'day', tag: 'datePicker', dateFormat: 'YYYY' },
  ] as Page['controls'];
  const values: unknown[] = [];
  const { trace } = await renderPages(
    {
      pages: { first: { ...pages.first!, controls } },
      functions: { ...functions, firstLoad: { function: 'readDay' } },
    },
    {
      callables: {
        readDay: ({ store }) =>
          void values.push(store.getState().flattedControls.get('day')?.control),
      },
    },
  );
  await waitFor(() => expect(values).toHaveLength(1));
  expect(trace).toEqual(['inner', 'page']);
  expect(values).toMatchObject([{ value: String(new Date().getFullYear()) }]);
});

test('a covered page stays drawn, but can neither be focused nor pressed', async () => {
  const { send } = await renderPages({ pages, functions });
  expect(screen.getByText('Pagar').closest('[inert]')).toBeNull();
  await send(push('second'));
  expect(screen.getByText('Pagar').closest('[inert]')).not.toBeNull();
  expect(screen.getByText('Dos').closest('[inert]')).toBeNull();
});

test('only the top five pages stay mounted; older ones load again when the shopper returns', async () => {
  const { trace, send } = await renderPages({ pages, functions });
  for (let depth = 0; depth < 5; depth += 1) await send(push('second'));
  expect(screen.queryByText('Pagar')).toBeNull();
  trace.length = 0;
  await send(back);
  expect(screen.queryByText('Pagar')).not.toBeNull();
  expect(trace).toEqual(['inner', 'outer']);
  for (let depth = 0; depth < 4; depth += 1) await send(back);
  expect(trace.slice(2)).toEqual(['page', 'first']);
});

test('pressing a button runs its onPress event', async () => {
  const { trace, settle } = await renderPages({ pages, functions });
  fireEvent.click(screen.getByRole('button', { name: 'Pagar' }));
  await settle();
  expect(trace.at(-1)).toBe('pressed');
});

test.each([
  ['no initial page', { other: { ...pages.first!, initialPage: false } }],
  ['no pages', {}],
])('a definition with %s shows a notice instead of pages', async (_, broken) => {
  await renderPages({ pages: broken });
  expect(screen.queryByText('Application has not initial page')).not.toBeNull();
});

const palette = { shadeBases: { primary: '#0A5F3F', secondary: '#F09A1A', black: '#1D2421' } };
const transparent = { type: 'custom', value: 'transparent' } as const;
const green = { type: 'palette', value: { base: 'primary', shade: 500 } } as const;

test.each([
  ['no colour is white', undefined, palette, 'white'],
  ['a transparent colour is white', transparent, palette, 'white'],
  ['a palette colour is that colour', green, palette, '#0a5f3f'],
  ['a palette colour but no palette is magenta', green, undefined, 'magenta'],
])('the background of a page with %s', async (_, background, shades, backgroundColor) => {
  const frame = await frameOf({ style: { background } }, shades);
  expect(frame).toEqual({ width: '100%', flex: 1, backgroundColor });
});

test.each([null, 'rojo', 7])('a page with the style %j is drawn without it', async (style) => {
  const text = { id: 'text', tag: 'text', text: 'Dentro', style } as unknown as Control;
  const page = {
    ...{ id: 'page', tag: 'page', initialPage: true, style },
    topNavigationBar: { id: 'bar', tag: 'topNavBar', active: true, style },
    bottomMenuSheet: { id: 'sheet', tag: 'bottomMenuSheet', active: true, style },
    controls: [{ id: 'box', tag: 'View', style, controls: [text] }],
  } as unknown as Page;
  await renderPages({ pages: { page } });
  screen.getByText('Dentro');
});
