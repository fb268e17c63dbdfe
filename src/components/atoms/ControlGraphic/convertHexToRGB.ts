const SIX_DIGITS = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i;

/** The parts of a colour of six digits; nothing for any other form. */
export function convertHexToRGB(text: string) {
  const parts = SIX_DIGITS.exec(text)
    ?.slice(1)
    .map((part) => parseInt(part, 16));
  return parts ? { r: parts[0]!, g: parts[1]!, b: parts[2]! } : null;
}
