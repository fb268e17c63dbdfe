const fixed = (k: unknown) => ({ a: 0, k });
const eased = { i: { x: [0.67], y: [1] }, o: { x: [0.33], y: [0] } };
const moving = (...frames: [t: number, s: number][]) => ({
  a: 1,
  k: frames.map(([t, s]) => ({ t, s: [s], ...eased })),
});

/** A ring that is drawn and erased while it turns. */
const ring = [
  { ty: 'el', nm: 'Ring', d: 1, s: fixed([72, 72]), p: fixed([0, 0]) },
  {
    ty: 'tm',
    nm: 'Trim',
    s: moving([14, 0], [39, 100]),
    e: moving([1, 0], [26, 100]),
    o: moving([1, 0], [39, 180]),
    m: 1,
  },
  {
    ty: 'st',
    nm: 'Stroke',
    c: fixed([0.039, 0.373, 0.247, 1]),
    o: fixed(100),
    w: fixed(8),
    lc: 2,
    lj: 2,
  },
  {
    ty: 'tr',
    p: fixed([0, 0]),
    a: fixed([0, 0]),
    s: fixed([100, 100]),
    r: fixed(0),
    o: fixed(100),
  },
];

export const defaultLoadingLottie = {
  v: '5.1.1',
  fr: 30,
  ip: 1,
  op: 39,
  w: 100,
  h: 100,
  nm: 'Loading',
  ddd: 0,
  assets: [],
  layers: [
    {
      ddd: 0,
      ind: 1,
      ty: 4,
      nm: 'Ring',
      sr: 1,
      ks: {
        o: fixed(100),
        r: fixed(0),
        p: fixed([50, 50, 0]),
        a: fixed([0, 0, 0]),
        s: fixed([100, 100, 100]),
      },
      ao: 0,
      shapes: [{ ty: 'gr', nm: 'Ring', it: ring }],
      ip: 0,
      op: 40,
      st: 0,
      bm: 0,
    },
  ],
};
