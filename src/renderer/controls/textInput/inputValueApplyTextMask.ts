const SLOTS: Record<string, RegExp | undefined> = {
  9: /[0-9]/,
  A: /[a-zA-Z]/,
  S: /[a-zA-Z0-9]/,
};

/**
 * Matches separators at the start of a text. They are skipped where the mask expects a letter or
 * digit, because typing in the middle of a text moves them to wrong places.
 */
const SIGNS_BETWEEN = /^[^\p{L}\p{N}]+/u;

/**
 * Formats a typed text with a mask, in which "9" stands for a digit, "A" for a letter and "S" for
 * either. A character that does not fit is left out, but still uses up its place in the mask: "999"
 * turns "12a3" into "12".
 */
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
