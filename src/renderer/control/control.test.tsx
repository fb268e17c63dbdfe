import { fireEvent, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { Control } from '@/definition/controlRecords';
import { controlRenderDefaultWrapper, type RendererContext } from '@/renderer/context';
import { AppStateConstants } from '@/shell/appState/constants';

import { noting, on, onePage, renderPages } from '../../../test/renderPages';

const text = (id: string, members: object = {}): Control => ({
  id,
  tag: 'text',
  text: id,
  ...members,
});

const draw = (controls: unknown, context: Partial<RendererContext> = {}) =>
  renderPages(
    {
      pages: { page: { ...onePage().page!, controls: controls as Control[] } },
      functions: { press: noting('press'), load: noting('load') },
    },
    { context },
  );

const shown = () => screen.queryAllByText(/./).map((node) => node.textContent);

test.each([
  [
    'a hidden control that still loads',
    [text('a', { isHidden: true, isDynamicLoadingEnabled: true })],
    [],
  ],
  ['a control that still loads', [text('a', { isDynamicLoadingEnabled: true }), text('b')], ['b']],
  ['unknown tags', [{ id: 'a', tag: 'view' }, { id: 'b', tag: 'a' }, text('c')], ['c']],
  ['controls that are not in a list', { a: text('a') }, []],
  ['entries that are no controls', [null, 5, text('a')], ['a']],
])('a page does not draw %s', async (_, controls, texts) => {
  await draw(controls);
  expect(shown()).toEqual(texts);
});

test('children are drawn in list order, whether they are given as records or ids', async () => {
  const { update } = await draw([{ id: 'box', tag: 'View', controls: [text('a'), text('b')] }]);
  await update('box', { controls: ['b', text('a')] });
  expect(shown()).toEqual(['b', 'a']);
});

test('a control replaces one with the same id but another tag', async () => {
  const { update } = await draw([{ id: 'box', tag: 'View', controls: [text('a')] }]);
  await update('box', { controls: [{ id: 'a', tag: 'button', text: 'Pagar' }] });
  expect(screen.queryByRole('button', { name: 'Pagar' })).not.toBeNull();
});

test('events that are added to a drawn box neither remount its content nor run onLoad', async () => {
  const { update, trace, settle } = await draw([
    { id: 'box', tag: 'View', controls: [text('a', { events: [on('onLoad', 'load')] })] },
  ]);
  const before = screen.getByText('a');
  await update('box', { events: [on('onLoad', 'press')] });
  expect([screen.getByText('a') === before, trace]).toEqual([true, ['load']]);
  await update('box', { triggeredEvent: 'onLoad' });
  await update('box', { events: [on('onPress', 'press')], triggeredEvent: undefined });
  fireEvent.click(before);
  await settle();
  await update('box', { events: [] });
  expect([screen.getByText('a') === before, trace]).toEqual([true, ['load', 'press', 'press']]);
});

test('a placeholder is replaced by its control when the data arrives', async () => {
  const { update } = await draw([text('a', { isDynamicLoadingEnabled: true })]);
  await update('a', { text: 'Listo', isDynamicLoadingEnabled: false });
  expect(shown()).toEqual(['Listo']);
});

test('changing a text re-renders only that text and none of the controls around it', async () => {
  const drawn: string[] = [];
  const rows = Array.from({ length: 5 }, (_, row) => ({
    id: `row-${row}`,
    tag: 'View',
    controls: [text(`name-${row}`), text(`price-${row}`)],
  }));
  const { update } = await draw([{ id: 'list', tag: 'View', controls: rows }], {
    renderControl: (control) => {
      drawn.push(control.controlId);
      return controlRenderDefaultWrapper(control);
    },
  });
  drawn.length = 0;
  await update('name-3', { text: 'Queso' });
  expect(drawn).toEqual(['name-3']);
  expect(screen.queryByText('Queso')).not.toBeNull();
});

test('a control that fails to draw does not affect others, and is drawn again when it changes', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  const Switch = ({ value }: { value?: boolean }) => {
    if (value) throw new Error('no such switch');
    return 'drawn';
  };
  const { update } = await draw([{ id: 'a', tag: 'switch', value: true }, text('b')], {
    Render: { ...Render, Switch } as unknown as typeof Render,
  });
  expect(shown()).toEqual(['b']);
  await update('a', { value: false });
  expect(shown()).toEqual(['drawn', 'b']);
  error.mockRestore();
});

test('setting triggeredEvent runs that event once, even if the same name is set again', async () => {
  const { trace, update } = await draw([
    text('a', { events: [on('onLoad', 'load'), on('onPress', 'press')] }),
  ]);
  await update('a', { triggeredEvent: 'onPress' });
  await update('a', { triggeredEvent: 'onPress' });
  await update('a', { triggeredEvent: 'constructor' });
  expect(trace).toEqual(['load', 'press']);
  await update('a', { triggeredEvent: 'onPress', events: [on('onPress', 'press', 'press')] });
  expect(trace.slice(2)).toEqual(['press', 'press']);
});

test('a new palette changes the colours of drawn controls', async () => {
  const color = { type: 'palette', value: { base: 'primary', shade: 500 } };
  const { send } = await draw([text('a', { style: { color } })]);
  const drawn = () => getComputedStyle(screen.getByText('a')).color;
  expect(drawn()).toBe('rgb(255, 0, 255)');
  const payload = { primary: '#ff0000', secondary: 'blue', black: 'black' };
  await send({ type: AppStateConstants.BO_SET_PALETTE, payload });
  expect(drawn()).toBe('rgb(255, 0, 0)');
});

const icon = (name: string, members: object = {}) => ({
  id: name,
  tag: 'icon',
  src: { name },
  ...members,
});

test('buttons without a text have a label for screen readers', async () => {
  const events = [on('onPress', 'press')];
  const view = (id: string, ...controls: unknown[]) => ({ id, tag: 'View', events, controls });
  await draw([
    icon('arrow_back', { events }),
    icon('shopping_cart', { events, badgeText: 3 }),
    view('less', icon('remove')),
    view('orders', icon('chat'), text('Mis pedidos'), icon('chevron_right')),
  ]);
  const names = ['Volver', 'Carrito 3', 'Quitar uno', 'Mis pedidos'];
  const buttons = names.map((name) => screen.queryByRole('button', { name }));
  expect(buttons).not.toContain(null);
});
