import { act } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { Image } from '@/definition/controlRecords';
import { httpClient } from '@/shell/httpClient';

import { makeProbe, onePage, renderPages } from '../../../../test/renderPages';

import { imageStyles } from './imageStyles';

async function drawImage(image: Partial<Image>) {
  const { Probe, handed } = makeProbe();
  const control = { id: 'image', tag: 'image', sourceType: 'image', ...image } as Image;
  const app = await renderPages(
    { pages: onePage(control) },
    {
      context: {
        Render: { ...Render, Image: Probe, SvgImage: Probe },
        imageStaticSourcesByFileName: { 'logo.png': 7 },
      },
    },
  );
  return { ...app, handed };
}

test.each([
  ['a URL loads it', { src: 'https://velmora.test/a.png' }, { uri: 'https://velmora.test/a.png' }],
  ['the name of a bundled file shows that file', { src: { fileName: 'logo.png' } }, 7],
  [
    'the name of an unknown file shows the placeholder',
    { src: { fileName: 'no.png' } },
    { uri: expect.stringMatching(/producto/) },
  ],
  ['no source shows the placeholder', {}, { uri: expect.stringMatching(/producto/) }],
  ['no source but a fallback icon shows no picture', { fallbackIcon: 'star' }, undefined],
  ['no type shows nothing', { sourceType: undefined, src: 'a.png' }, undefined],
])('an image with %s', async (_, image, source) => {
  const { handed } = await drawImage(image);
  expect(handed().source).toEqual(source);
});

test.each([
  ['<?xml version="1.0"?>\n<!-- Pan -->\n<svg viewBox="0 0 1 1"/>', 'svg'],
  ['<html><svg/></html>', 'image'],
])('a picture that fails to load and contains %j is drawn as %s', async (data, sourceType) => {
  const get = jest.spyOn(httpClient, 'get').mockResolvedValue({ data });
  const { handed, stored, settle } = await drawImage({ src: 'https://velmora.test/pan' });
  act(() => handed().onError());
  await settle();
  expect(stored('image').sourceType).toBe(sourceType);
  get.mockRestore();
});

test('a border on one side does not show on the others', () => {
  const { frame } = imageStyles({ borderLeftWidth: 2 });
  expect(frame).toMatchObject({ borderWidth: 0.01, borderLeftWidth: 2, borderTopWidth: 0 });
  expect(frame.borderTopLeftRadius).toBe(0.1);
});
