const SLOTS: Record<string, RegExp | undefined> = {
  9: /[0-9]/,
  A: /[a-zA-Z]/,
  S: /[a-zA-Z0-9]/,
};

/** "9" takes a digit, "A" a letter, "S" either; what does not fit uses its slot up. */
export function inputValueApplyTextMask({
  inputValue,
  mask,
}: {
  inputValue: string;
  mask?: string;
}) {
  if (!mask) return inputValue;
  let position = 0;
  let masked = '';
  for (const sign of mask.split('')) {
    if (position >= inputValue.length) break;
    const typed = inputValue.charAt(position);
    const slot = SLOTS[sign];
    if (slot) {
      if (slot.test(typed)) masked += typed;
      position += 1;
    } else {
      masked += sign;
      if (typed === sign) position += 1;
    }
  }
  return masked;
}
