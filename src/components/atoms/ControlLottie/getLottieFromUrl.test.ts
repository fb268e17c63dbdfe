import { defaultLoadingLottie } from './defaultLoadingLottie';
import { getLottieFromUrl } from './getLottieFromUrl';
import { valueIsLottie } from './valueIsLottie';

const { nm, ...unnamed } = defaultLoadingLottie;
const [layer] = defaultLoadingLottie.layers;

test.each([
  ['the built-in animation is valid', defaultLoadingLottie, true],
  ['an animation without a name is valid', unnamed, true],
  ['an animation without layers is valid', { ...unnamed, layers: [] }, true],
  ['an animation with null as its name is invalid', { ...unnamed, nm: null }, false],
  ['an animation with a text as its width is invalid', { ...unnamed, w: '100' }, false],
  [
    'an animation with a layer without "ao" is invalid',
    { ...unnamed, layers: [{ ...layer, ao: undefined }] },
    false,
  ],
  ['a list is not an animation', [defaultLoadingLottie], false],
])('%s', (_, document, expected) => {
  expect(valueIsLottie(document)).toBe(expected);
});

test('an animation is fetched once, and again only after a failure', async () => {
  const get = jest
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ data: { w: 1 } })
    .mockResolvedValueOnce({ data: unnamed });
  const answers = [];
  for (let turn = 0; turn < 4; turn += 1) {
    answers.push(await getLottieFromUrl('https://velmora.test/ring.json', { get }));
  }
  expect(answers).toEqual([undefined, undefined, unnamed, unnamed]);
  expect(get).toHaveBeenCalledTimes(3);
});
