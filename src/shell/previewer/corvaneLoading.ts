/** A single pixel in the main colour, which the animation stretches to bars. */
const POINT =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR4nGPgircHAAEfAKmB8QzuAAAAAElFTkSuQmCC';
const FRAMES = 76;
const LAYERS = Array.from({ length: 11 }, (_, at) => at);

/** Each bar appears a little after the one before it. */
const layer = (at: number) => ({
  ddd: 0,
  ind: at + 1,
  ty: 2,
  nm: `bar ${at + 1}`,
  refId: `picture_${at}`,
  sr: 1,
  ks: {
    o: {
      a: 1,
      k: [
        { t: at * 5, s: [0] },
        { t: at * 5 + 20, s: [100] },
        { t: FRAMES, s: [0] },
      ],
    },
    r: { a: 0, k: 0 },
    p: { a: 0, k: [45 + at * 41, 250, 0] },
    a: { a: 0, k: [310.5, 610.5, 0] },
    s: { a: 0, k: [4, 8, 100] },
  },
  ao: 0,
  ip: 0,
  op: FRAMES,
  st: 0,
  bm: 0,
});

export const corvaneLoading = {
  v: '5.7.3',
  fr: 25,
  ip: 0,
  op: FRAMES,
  w: 500,
  h: 500,
  nm: 'loading',
  ddd: 0,
  assets: LAYERS.map((at) => ({ id: `picture_${at}`, w: 621, h: 1221, u: '', p: POINT, e: 1 })),
  layers: LAYERS.map(layer),
  markers: [],
};
