import { act, fireEvent, screen } from '@testing-library/react';

import type { Container, ControlStyle } from '@/definition/controlRecords';

import { noting, on, onePage, renderPages } from '../../../../test/renderPages';

import { computeContainerStyle, isContainerViewScroll } from './containerStyle';

const view = (members: Partial<Container>): Container => ({ id: 'view', tag: 'View', ...members });
const wrapper = (style: ControlStyle, scroll?: Container['scroll']) =>
  view({ containerType: 'wrapper', style, scroll });

test.each([
  ['a box without a style', {}, undefined, { flexDirection: 'column', position: 'relative' }],
  ['a high layer', { zIndex: 25 }, undefined, { zIndex: 10 }],
  ['layer 0', { zIndex: 0 }, undefined, { zIndex: undefined }],
  ['a layer below', { zIndex: -1 }, undefined, { zIndex: -1 }],
  ['a missing border', {}, undefined, { borderTopWidth: 0 }],
  [
    'content that scrolls down',
    { justifyContent: 'center' },
    wrapper({ flexDirection: 'column' }, { vertical: true }),
    { justifyContent: 'flex-start' },
  ],
  [
    'content that scrolls up',
    {},
    wrapper({ flexDirection: 'column-reverse', justifyContent: 'center' }, { vertical: true }),
    { justifyContent: 'flex-end' },
  ],
  [
    'a row in a wrapper that scrolls down',
    {},
    wrapper({ flexDirection: 'row', justifyContent: 'center' }, { vertical: true }),
    { flexDirection: 'row', justifyContent: 'center' },
  ],
  ['a box without a wrapper', { elevation: 4 }, view({}), { elevation: 4 }],
] as [string, ControlStyle, Container | undefined, object][])(
  '%s is laid out',
  (_, style, parent, expected) => {
    expect(computeContainerStyle(style, parent)).toMatchObject(expected);
  },
);

test('an inner box without ground casts no shadow', () => {
  const style = { elevation: 4, shadowOpacity: 0.1 };
  expect(computeContainerStyle(style, wrapper({}))).not.toHaveProperty('elevation');
  const background = { type: 'custom', value: 'white' } as const;
  expect(computeContainerStyle({ ...style, background }, wrapper({}))).toMatchObject(style);
});

test('only a View inside a View scrolls, as the outer one says', () => {
  const scroll = { vertical: true };
  expect(isContainerViewScroll(view({}), wrapper({}, scroll))).toEqual({ isScroll: true, scroll });
  expect(isContainerViewScroll(view({}), wrapper({}, {})).isScroll).toBe(false);
  expect(isContainerViewScroll(view({}), undefined).isScroll).toBe(false);
  expect(isContainerViewScroll(view({ tag: 'topNavBar' }), wrapper({}, scroll)).isScroll).toBe(
    false,
  );
});

test("a wrapper's drags run with the container inside it as caller and with the offset", async () => {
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
      kinds: {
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
])('%s that is given presses and a picture keeps what is drawn inside', async (_, members) => {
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

test('a box that takes no presses any more leaves them to the one around it', async () => {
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
