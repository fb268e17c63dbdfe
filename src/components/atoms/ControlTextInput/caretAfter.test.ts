import { caretAfter } from './caretAfter';

test.each([
  ['1234', '123-4', 5],
  ['1a', '12', 1],
  ['(5', '(55', 2],
  ['', '12', 0],
])('a caret after "%s" in a text that becomes "%s" moves to %i', (before, rewritten, caret) => {
  expect(caretAfter(before, rewritten)).toBe(caret);
});
