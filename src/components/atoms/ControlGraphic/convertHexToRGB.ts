const SIX_DIGITS = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i;

/** Parses a six-digit hex colour. Returns null for any other format. */
export function convertHexToRGB(text: string) {
  const parts = SIX_DIGITS.exec(text)
    ?.slice(1)
    .map((part) => parseInt(part, 16));
  return parts ? { r: parts[0]!, g: parts[1]!, b: parts[2]! } : null;
}
