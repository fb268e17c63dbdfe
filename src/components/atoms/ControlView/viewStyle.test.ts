import { cmViewStyleToNativeViewStyle } from './viewStyle';

test('sizes of 0 and minimum and maximum sizes are removed, but not from the given style', () => {
  const style = { width: 0, height: 10, minWidth: 5, maxHeight: '100%', color: 'red' };
  expect(cmViewStyleToNativeViewStyle(style)).toEqual({ height: 10, color: 'red' });
  expect(style.width).toBe(0);
  expect(cmViewStyleToNativeViewStyle(undefined)).toBeUndefined();
});
