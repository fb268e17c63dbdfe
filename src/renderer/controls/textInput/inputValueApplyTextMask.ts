const SLOTS: Record<string, RegExp | undefined> = {
  9: /[0-9]/,
  A: /[a-zA-Z]/,
  S: /[a-zA-Z0-9]/,
};

/**
 * Matches separators at the start of a text. Typing in the middle moves them to wrong places, so
 * they are skipped where the mask wants a letter or digit.
 */
const SIGNS_BETWEEN = /^[^\p{L}\p{N}]+/u;

/** In the mask, "9" is a digit, "A" a letter, "S" either. A wrong character uses up its slot. */
export function inputValueApplyTextMask({
  inputValue,
  mask,
}: {
  inputValue: string;
  mask?: string;
}) {
  if (!mask) return inputValue;
  let rest = inputValue;
  let masked = '';
  for (const sign of mask) {
    const slot = SLOTS[sign];
    if (slot) rest = rest.replace(SIGNS_BETWEEN, '');
    const typed = rest[0];
    if (!typed) break;
    if (!slot) masked += sign;
    else if (slot.test(typed)) masked += typed;
    if (slot || typed === sign) rest = rest.slice(1);
  }
  return masked;
}
