import { withMetadataOf } from './photoMetadata';

const START = '\xff\xd8';
const FRAME = '\xff\xe0\0\x04ab';
const PICTURE = '\xff\xda\0\x02pixels';
/** EXIF data with a camera name. Viewers rotate the photo for orientation 6, not for 1. */
const exifOf = (orientation: string) =>
  `Exif\0\0MM\0*\0\0\0\x08\0\x02\x01\x0f\0\x02\0\0\0\x04Cam\0\x01\x12\0\x03\0\0\0\x01\0${orientation}\0\0\0\0\0\0N`;
const segment = (orientation: string, filling = '') => {
  const data = exifOf(orientation) + filling;
  return `\xff\xe1\0${String.fromCharCode(data.length + 2)}${data}`;
};

const keep = (original: string, copy: string) => atob(withMetadataOf(btoa(original), btoa(copy)));

test('a smaller copy keeps camera and place, and is shown upright', () => {
  const copy = START + FRAME + PICTURE;
  const original = START + FRAME + segment('\x06') + PICTURE;
  expect(keep(original, copy)).toBe(START + segment('\x01', '\0\0') + FRAME + PICTURE);
});

test.each([
  ['a photo without EXIF data', START + FRAME + PICTURE],
  ['a truncated photo', START + segment('\x06').slice(0, 30)],
  ['not a JPEG file', '\x89PNG' + segment('\x06')],
])('the copy stays as it is if the original is %s', (_, original) => {
  expect(keep(original, START + PICTURE)).toBe(START + PICTURE);
});
