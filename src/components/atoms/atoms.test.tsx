import { act, fireEvent, render, screen } from '@testing-library/react';
import { Platform } from 'react-native';

import { renderPages } from '../../../test/renderPages';

import { ControlFlatList } from './ControlFlatList';
import { settleSource } from './ControlImage/source';
import { buildDebouncedFunction } from './ControlSlider/debounce';
import { ControlTouchableOpacity } from './ControlTouchableOpacity';
import { cmViewStyleToNativeViewStyle } from './ControlView/viewStyle';
import { Render } from './Render';
import { renderKinds } from './renderKinds';

test('every kind has its component, in the order of the list', () => {
  expect(Object.keys(Render)).toEqual(renderKinds);
});

test('sizes of 0 and least and greatest sizes are left out, and the given style stays', () => {
  const style = { width: 0, height: 10, minWidth: 5, maxHeight: '100%', color: 'red' };
  expect(cmViewStyleToNativeViewStyle(style)).toEqual({ height: 10, color: 'red' });
  expect(style.width).toBe(0);
  expect(cmViewStyleToNativeViewStyle(undefined)).toBeUndefined();
});

test.each([
  ['android', { uri: '/data/photo.jpg' }, { uri: 'file:///data/photo.jpg' }, false],
  ['web', { uri: '/assets/logo.png' }, { uri: '/assets/logo.png' }, true],
  ['android', { uri: 'https://velmora.test/a.png' }, { uri: 'https://velmora.test/a.png' }, true],
  ['android', 7, 7, false],
  ['android', 0, undefined, undefined],
  ['android', [], undefined, undefined],
  ['android', { uri: '' }, undefined, undefined],
  ['android', undefined, undefined, undefined],
])('on %s the picture %j is loaded from %j', (os, given, source, isRemote) => {
  const platform = jest.replaceProperty(Platform, 'OS', os as typeof Platform.OS);
  expect(settleSource(given)).toEqual(source === undefined ? undefined : { source, isRemote });
  platform.restore();
});

const bold = { fontWeight: 'bold' } as const;
const italic = { fontStyle: 'italic' } as const;

test.each([
  ['android', {}, 'Lato-Regular', ''],
  ['android', bold, 'Lato-Bold', ''],
  ['android', italic, 'Lato-Italic', ''],
  ['android', { ...bold, ...italic }, 'Lato-BoldItalic', ''],
  ['android', { fontWeight: '700' } as const, 'Lato-Regular', ''],
  ['android', { ...bold, fontFamily: 'Roboto' }, 'Roboto', 'bold'],
  ['ios', { ...bold }, 'Lato', 'bold'],
])('on %s a text with %j is drawn in %s', async (os, style, fontFamily, fontWeight) => {
  const platform = jest.replaceProperty(Platform, 'OS', os as typeof Platform.OS);
  await renderPages({
    fontFamily: 'Lato',
    pages: {
      page: {
        id: 'page',
        tag: 'page',
        initialPage: true,
        controls: [{ id: 'text', tag: 'text', text: 'Precio', style }],
      },
    },
  });
  const drawn = getComputedStyle(screen.getByText('Precio'));
  expect([drawn.fontFamily, drawn.fontWeight]).toEqual([fontFamily, fontWeight]);
  platform.restore();
});

test('quick reports of a slider become one, with the last value', () => {
  jest.useFakeTimers();
  const run = jest.fn();
  const report = buildDebouncedFunction(100, run);
  for (let value = 0; value < 10; value += 1) {
    report(value);
    jest.advanceTimersByTime(50);
  }
  jest.advanceTimersByTime(100);
  expect(run.mock.calls).toEqual([[9]]);
  jest.useRealTimers();
});

test('a drawn list takes new columns, and a horizontal one none', () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  const list = (props: object) => (
    <ControlFlatList
      data={[{ key: 'a' }, { key: 'b' }]}
      renderItem={({ item }) => <span>{item.key}</span>}
      {...props}
    />
  );
  const { rerender } = render(list({}));
  rerender(list({ numColumns: 3 }));
  rerender(list({ numColumns: 3, horizontal: true }));
  expect(screen.queryByText('b')).not.toBeNull();
  error.mockRestore();
});

test('a button in a pressable card answers alone', () => {
  const [card, remove] = [jest.fn(), jest.fn()];
  render(
    <ControlTouchableOpacity onPress={card}>
      <ControlTouchableOpacity onPress={remove}>
        <span>Quitar</span>
      </ControlTouchableOpacity>
    </ControlTouchableOpacity>,
  );
  act(() => void fireEvent.click(screen.getByText('Quitar')));
  expect(remove).toHaveBeenCalledTimes(1);
  expect(card).not.toHaveBeenCalled();
});
