import { defaultLoadingLottie } from './defaultLoadingLottie';
import { getLottieFromUrl } from './getLottieFromUrl';
import { valueIsLottie } from './valueIsLottie';

const { nm, ...unnamed } = defaultLoadingLottie;
const [layer] = defaultLoadingLottie.layers;

test.each([
  ['the built-in ring', defaultLoadingLottie, true],
  ['no name', unnamed, true],
  ['no layers', { ...unnamed, layers: [] }, true],
  ['null for a name', { ...unnamed, nm: null }, false],
  ['a text for the width', { ...unnamed, w: '100' }, false],
  ['a layer without "ao"', { ...unnamed, layers: [{ ...layer, ao: undefined }] }, false],
  ['a list', [defaultLoadingLottie], false],
])('%s: %s', (_, document, expected) => {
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
