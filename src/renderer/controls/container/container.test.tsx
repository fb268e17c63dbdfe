import { act, fireEvent, screen } from '@testing-library/react';

import type { Container, ControlStyle } from '@/definition/controlRecords';

import { noting, on, onePage, renderPages } from '../../../../test/renderPages';

import { computeContainerStyle, isContainerViewScroll } from './containerStyle';

const view = (members: Partial<Container>): Container => ({ id: 'view', tag: 'View', ...members });
const wrapper = (style: ControlStyle, scroll?: Container['scroll']) =>
  view({ containerType: 'wrapper', style, scroll });

test.each([
  ['boxes default to columns', {}, undefined, { flexDirection: 'column', position: 'relative' }],
  ['a z-index above 10 is reduced to 10', { zIndex: 25 }, undefined, { zIndex: 10 }],
  ['the z-index 0 is left out', { zIndex: 0 }, undefined, { zIndex: undefined }],
  ['a negative z-index is kept', { zIndex: -1 }, undefined, { zIndex: -1 }],
  ['a border that is not set has the width 0', {}, undefined, { borderTopWidth: 0 }],
  [
    'scrolling content starts at the top even if it should be centred',
    { justifyContent: 'center' },
    wrapper({ flexDirection: 'column' }, { vertical: true }),
    { justifyContent: 'flex-start' },
  ],
  [
    'scrolling content of a reversed column starts at the top, too',
    {},
    wrapper({ flexDirection: 'column-reverse', justifyContent: 'center' }, { vertical: true }),
    { justifyContent: 'flex-end' },
  ],
  [
    'a row in a wrapper that scrolls down stays centred',
    {},
    wrapper({ flexDirection: 'row', justifyContent: 'center' }, { vertical: true }),
    { flexDirection: 'row', justifyContent: 'center' },
  ],
  ['a box without a wrapper keeps its shadow', { elevation: 4 }, view({}), { elevation: 4 }],
] as [string, ControlStyle, Container | undefined, object][])(
  '%s',
  (_, style, parent, expected) => {
    expect(computeContainerStyle(style, parent)).toMatchObject(expected);
  },
);

test('an inner container without a background has no shadow', () => {
  const style = { elevation: 4, shadowOpacity: 0.1 };
  expect(computeContainerStyle(style, wrapper({}))).not.toHaveProperty('elevation');
  const background = { type: 'custom', value: 'white' } as const;
  expect(computeContainerStyle({ ...style, background }, wrapper({}))).toMatchObject(style);
});

test('a View scrolls only if it is inside a View with a scroll direction', () => {
  const scroll = { vertical: true };
  expect(isContainerViewScroll(view({}), wrapper({}, scroll))).toEqual({ isScroll: true, scroll });
  expect(isContainerViewScroll(view({}), wrapper({}, {})).isScroll).toBe(false);
  expect(isContainerViewScroll(view({}), undefined).isScroll).toBe(false);
  expect(isContainerViewScroll(view({ tag: 'topNavBar' }), wrapper({}, scroll)).isScroll).toBe(
    false,
  );
});

test("a wrapper's drag events run on the inner container and get the scroll offset", async () => {
  const calls: unknown[] = [];
  const { settle } = await renderPages(
    {
      pages: {
        page: {
          id: 'page',
          tag: 'page',
          initialPage: true,
          controls: [
            view({
              id: 'outer',
              containerType: 'wrapper',
              scroll: { vertical: true },
              events: [on('onScrollBeginDrag', 'drag'), on('onScrollEndDrag', 'drag')],
              controls: [
                view({
                  id: 'inner',
                  containerType: 'inner',
                  controls: [{ id: 'text', tag: 'text', text: 'Productos' }],
                }),
              ],
            }),
          ],
        },
      },
      functions: { drag: { function: 'call' } },
    },
    {
      callables: {
        call: ({ controlCallerId, eventOutputs }) =>
          void calls.push([controlCallerId, eventOutputs]),
      },
    },
  );
  const text = screen.getByText('Productos');
  for (let node = text.parentElement; node; node = node.parentElement) node.scrollTop = 30;
  const finger = (clientY: number) => {
    const touch = { identifier: 0, force: 1, target: text, clientX: 0, clientY, pageX: 0 };
    return { touches: [touch], changedTouches: [touch] };
  };
  fireEvent.touchStart(text, finger(100));
  fireEvent.touchMove(text, finger(80));
  fireEvent.touchEnd(text, { ...finger(80), touches: [] });
  await settle();
  expect(calls).toEqual([
    ['inner', 30],
    ['inner', 30],
  ]);
});

test.each<[string, Partial<Container>]>([
  ['a plain box', {}],
  ['a box with a picture', { backgroundImage: 'https://x.test/shelf.png' }],
  ['a pressable box', { events: [on('onPress', 'press')] }],
])('%s keeps its content mounted when it gets press events and a picture', async (_, members) => {
  const field = { id: 'field', tag: 'ionitem', placeHolder: 'Notas' } as const;
  const { update, settle, trace } = await renderPages({
    pages: onePage(view({ ...members, controls: [field] })),
    functions: { press: noting('press'), hold: noting('hold') },
  });
  const input = screen.getByPlaceholderText('Notas');
  await update('view', { events: [on('onPress', 'press'), on('onLongPress', 'hold')] });
  await update('view', { backgroundImage: 'https://x.test/offer.png' });
  expect(screen.getByPlaceholderText('Notas')).toBe(input);
  expect([...document.images].at(-1)?.src).toContain('offer');
  act(() => input.parentElement!.click());
  await settle();
  expect(trace).toEqual(['press']);
});

test('a box that has lost its press events passes presses on to the box around it', async () => {
  const inner = view({
    id: 'inner',
    events: [on('onPress', 'inner')],
    controls: [{ id: 'text', tag: 'text', text: 'Oferta' }],
  });
  const { update, settle, trace } = await renderPages({
    pages: onePage(view({ events: [on('onPress', 'outer')], controls: [inner] })),
    functions: { inner: noting('inner'), outer: noting('outer') },
  });
  const press = async () => {
    act(() => screen.getByText('Oferta').click());
    await settle();
  };
  await press();
  await update('inner', { events: [] });
  await press();
  await update('inner', { events: [on('onPress', 'inner')] });
  await press();
  expect(trace).toEqual(['inner', 'outer', 'inner']);
});
