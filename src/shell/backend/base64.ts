const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const PADDING = '=';

/** Encodes a text with one byte per character. Throws for characters that need more. */
export function stringEncodeAsBase64(text: string) {
  let output = '';
  for (let start = 0; start < text.length; start += 3) {
    const bytes = [0, 1, 2].map((offset) => text.charCodeAt(start + offset) || 0);
    if (bytes.some((byte) => byte > 255)) {
      throw new Error(
        "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
      );
    }
    const bits = (bytes[0]! << 16) | (bytes[1]! << 8) | bytes[2]!;
    const letters = [18, 12, 6, 0].map((shift) => LETTERS.charAt((bits >> shift) & 63)).join('');
    const used = Math.min(3, text.length - start) + 1;
    output += letters.slice(0, used).padEnd(4, PADDING);
  }
  return output;
}

/**
 * Decodes Base64 to one character per byte. Skips spaces, but throws if they make the length wrong.
 */
export function stringDecodeAsBase64(text: string) {
  const letters = text.replace(/=+$/, '');
  if (letters.length % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  let output = '';
  let bits = 0;
  let count = 0;
  for (const letter of letters) {
    const value = (LETTERS + PADDING).indexOf(letter);
    if (value < 0) continue;
    bits = ((bits << 6) | (value & 63)) & 0xffff;
    count += 6;
    if (count < 8) continue;
    count -= 8;
    output += String.fromCharCode((bits >> count) & 255);
  }
  return output;
}
