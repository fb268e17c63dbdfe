const IS_SIGN = /[\p{L}\p{N}]/u;

/**
 * Returns the caret's position after an input mask has rewritten the text. `before` is the typed
 * text in front of the caret; the caret stays behind its last letter or digit.
 */
export function caretAfter(before: string, rewritten: string) {
  let caret = 0;
  for (const sign of before) {
    if (!IS_SIGN.test(sign)) continue;
    let next = caret;
    while (next < rewritten.length && !IS_SIGN.test(rewritten.charAt(next))) next += 1;
    if (rewritten.charAt(next).toLowerCase() === sign.toLowerCase()) caret = next + 1;
  }
  return caret;
}
