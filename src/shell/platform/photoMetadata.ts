import { stringDecodeAsBase64, stringEncodeAsBase64 } from '@/shell/backend/base64';

/** Only this many base64 characters are searched for EXIF data, which has at most 64 kB. */
const HEAD = 160_000;
const EXIF = 'Exif\0\0';
const ORIENTATION = 0x0112;

const numberAt = (bytes: string, at: number, size: number, isLittle = false) => {
  const digits = Array.from({ length: size }, (_, index) => bytes.charCodeAt(at + index));
  return (isLittle ? digits.reverse() : digits).reduce((sum, digit) => sum * 256 + digit, 0);
};
const overwrite = (bytes: string, at: number, part: string) =>
  bytes.slice(0, at) + part + bytes.slice(at + part.length);

/** Returns the EXIF segment (camera, time, place). All segments come before the picture. */
function findMetadata(head: string) {
  for (let at = 2; head.charCodeAt(at) === 0xff && head.charCodeAt(at + 1) !== 0xda;) {
    const end = at + 2 + numberAt(head, at + 2, 2);
    if (head.charCodeAt(at + 1) === 0xe1 && head.startsWith(EXIF, at + 4)) {
      return end <= head.length ? head.slice(at, end) : undefined;
    }
    at = end;
  }
  return undefined;
}

/** Sets the orientation to upright. The copy is upright already, so viewers must not rotate it. */
function asUpright(segment: string) {
  const start = 4 + EXIF.length;
  const isLittle = segment[start] === 'I';
  const list = start + numberAt(segment, start + 4, 4, isLittle);
  const count = numberAt(segment, list, 2, isLittle);
  for (let entry = list + 2; entry < list + 2 + 12 * count; entry += 12) {
    if (numberAt(segment, entry, 2, isLittle) !== ORIENTATION) continue;
    return overwrite(segment, entry + 8, isLittle ? '\x01\0' : '\0\x01');
  }
  return segment;
}

/** Inserts the original's EXIF data into the copy. Both are JPEG files in base64. */
export function withMetadataOf(original: string, copy: string) {
  const isPhoto = [original, copy].every((file) => file.startsWith('/9j/'));
  const segment = isPhoto && findMetadata(stringDecodeAsBase64(original.slice(0, HEAD)));
  if (!segment) return copy;
  // Padded to a multiple of three bytes, so that the base64 text of the rest stays the same.
  const whole = asUpright(segment).padEnd(Math.ceil(segment.length / 3) * 3, '\0');
  const length = whole.length - 2;
  const marked = overwrite(whole, 2, String.fromCharCode(length >> 8, length & 255));
  return stringEncodeAsBase64(`\xff\xd8${marked}\xff`) + copy.slice(4);
}
