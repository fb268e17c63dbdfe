const IS_SIGN = /[\p{L}\p{N}]/u;

/** Returns the caret's place in a masked text: after the same letters and digits as before. */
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
