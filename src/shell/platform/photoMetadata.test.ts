import { withMetadataOf } from './photoMetadata';

const START = '\xff\xd8';
const FRAME = '\xff\xe0\0\x04ab';
const PICTURE = '\xff\xda\0\x02pixels';
/** Taken with the phone held upright, which its sensor is not. */
const makingOf = (orientation: string) =>
  `Exif\0\0MM\0*\0\0\0\x08\0\x02\x01\x0f\0\x02\0\0\0\x04Cam\0\x01\x12\0\x03\0\0\0\x01\0${orientation}\0\0\0\0\0\0N`;
const piece = (orientation: string, filling = '') => {
  const data = makingOf(orientation) + filling;
  return `\xff\xe1\0${String.fromCharCode(data.length + 2)}${data}`;
};

const keep = (original: string, copy: string) => atob(withMetadataOf(btoa(original), btoa(copy)));

test('a smaller copy tells camera and place, and stays upright', () => {
  const copy = START + FRAME + PICTURE;
  const original = START + FRAME + piece('\x06') + PICTURE;
  expect(keep(original, copy)).toBe(START + piece('\x01', '\0\0') + FRAME + PICTURE);
});

test.each([
  ['a photo without them', START + FRAME + PICTURE],
  ['a photo that ends too early', START + piece('\x06').slice(0, 30)],
  ['another kind of file', '\x89PNG' + piece('\x06')],
])('%s leaves the copy as it is', (_, original) => {
  expect(keep(original, START + PICTURE)).toBe(START + PICTURE);
});
