import type { Callable } from '@/processor/types';
import type { ResizeOptions } from '@/shell/platform/images';

import { runFunction } from '../../../test/runFunction';

import { imageGetSizeByUriCallable } from './imageGetSizeByUri';
import { imageResizerCallable } from './imageResizer';
import { buildCallableResizeImage } from './resizeImage';

const asked: unknown[] = [];
beforeEach(() => asked.splice(0));

jest.mock('@/shell/platform/images', () => ({
  resizePicture: async (options: ResizeOptions) => {
    if (options.uri === 'broken') throw new Error('No picture');
    return options;
  },
  getPictureSize: async (uri: string) => {
    if (uri.startsWith('/')) throw new Error(`Unsupported uri scheme! Uri is: ${uri}`);
    if (uri === 'broken') throw 'unreadable';
    return { width: 3, height: 2 };
  },
}));

const resizeImage = buildCallableResizeImage({
  resizeImage: async (request) => {
    asked.push(request);
    return 'resized';
  },
});

test.each([
  [{ width: 0 }, { width: 256, height: 256 }],
  [
    { width: '0', height: 5000 },
    { width: 0, height: 5000 },
  ],
  [{ width: 5000, height: 5000.5 }, 'Height must be less than 5000 px'],
  [{ width: 6000, height: 6000 }, 'Width must be less than 5000 px'],
  [{ width: 6000, height: 'abc' }, 'Cannot convert [abc] to number'],
  [{ path: 7 }, 'Image path required'],
])('resizing a picture with %j leads to %j', async (entries, expected) => {
  const { ran } = await runFunction(resizeImage as Callable, { path: 'a.jpg', ...entries });
  const isRefused = typeof expected === 'string';
  expect(ran).toEqual([isRefused ? ['onError', expected] : ['onResizer', 'resized']]);
  expect(asked).toEqual(isRefused ? [] : [{ path: 'a.jpg', ...expected }]);
});

const whole = { aE: 'a.jpg', S: '10', aF: 20, aG: 'JPEG', aH: 100, aI: 0 };
const size = { width: 10, height: 20 };
const options = {
  uri: 'a.jpg',
  ...size,
  format: 'JPEG',
  quality: 100,
  rotation: 0,
  mode: 'contain',
  keepsMetadata: true,
};

test.each([
  [{}, ['q', options]],
  [{ aE: 'broken' }, ['l', 'No picture']],
  [{ aE: 1 }, ['l', 'Invalid uri, should be an string']],
  [{ S: undefined, aF: undefined }, ['l', 'Invalid width, should be an number']],
  [{ aF: 'x' }, ['l', 'Invalid height, should be an number']],
  [{ aG: 'png' }, ['l', 'Invalid format, should be PNG, JPEG or WEBP']],
  [{ aH: 101 }, ['l', 'Invalid quality, should be between 0 and 100']],
  [{ aI: null }, ['l', 'Invalid rotation, should be an number']],
])('the image resizer ("E") with %j runs %j', async (entries, list) => {
  const { ran } = await runFunction(imageResizerCallable, { ...whole, ...entries });
  await new Promise((resolve) => setTimeout(resolve));
  expect(ran).toEqual([list]);
});

test.each([
  ['https://velmora.test/a.png', ['q', { width: 3, height: 2 }]],
  ['/data/a.png', ['q', { width: 3, height: 2 }]],
  ['broken', ['l', 'unreadable']],
  [7, ['l', 'Invalid uri, should be an string']],
])('reading the size of the picture %j runs %j', async (aE, list) => {
  expect((await runFunction(imageGetSizeByUriCallable, { aE })).ran).toEqual([list]);
});
