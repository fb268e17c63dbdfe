test.each([
  ['a computer', 'a pen moves the pointer like a mouse', true, 'pen', true],
  ['a computer', 'a finger scrolls', true, 'touch', false],
  ['a tablet', 'a pen scrolls like a finger', false, 'pen', false],
  ['a tablet', 'a connected mouse is a mouse', false, 'mouse', true],
])('on %s, %s', (_, __, matches, pointerType, expected) => {
  globalThis.matchMedia = () => ({ matches }) as MediaQueryList;
  jest.isolateModules(() => {
    const { isMouse } = jest.requireActual<typeof import('./isMouse')>('./isMouse');
    expect(isMouse({ pointerType } as PointerEvent)).toBe(expected);
  });
});
