import { answer, give, given, out, type Steps } from '../author';

/** Ends of older flows. What they give was made by steps that the shop no longer has. */
const values = [
  ['func_2AGWhpbD13YdZ6TscSUyPm', 'func_vwHE8fYyUBxF3kx1DZ6Hxz'],
  ['func_5V1m93mcyLd1KK8yaRKUtZ', 'func_wBoKPGzchhGhkA1SYTFegQ'],
  ['func_eWLUencgQuv9FE9q2dckRD', 'func_xfvDeKmoeneiQWgQ2JYUq9'],
  ['func_jC8yDgLFZJLwDgdJa5XAFP', 'func_wJYBGJJrWgo2pM13deAXG2'],
  ['func_urSGRag8cmkW4K8QQ98r7L', 'func_xeseBqHAGqVBkbGqV9asFT'],
  ['79rGa3NnMM68sEQZoHNcfX', 'jY69S7ajurYtceKLmTPdkk'],
] as const;

/** They end values that earlier pages computed. */
export const kept: Steps = [
  ...values.map(([id, from]) => given(id, give(out(from)))),
  given('func_bRDd4pisvnaDUZeXXKDECW', give('Apple User')),
  given('func_qTdhEyU7T4FShGXK1tUDih', answer('onError', out('func_vdXbuimwEuEBxAD9V7Yng'))),
  given('7tcyXEc8f2sMHfNDNU82Jj', answer('onDone', out('iW32jWBnxrFd2fVhA2Au9o'))),
];
