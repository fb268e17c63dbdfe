const SLOTS: Record<string, RegExp | undefined> = {
  9: /[0-9]/,
  A: /[a-zA-Z]/,
  S: /[a-zA-Z0-9]/,
};

/** Blanks, dashes and the like: a digit put in before them pushes them on. */
const SIGNS_BETWEEN = /^[^\p{L}\p{N}]+/u;

/** "9" takes a digit, "A" a letter, "S" either; a letter or digit that does not fit uses its slot up. */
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
