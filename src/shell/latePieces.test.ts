import { fetchLatePieces, latePiece } from './latePieces';

test('a piece that does not come keeps no other from coming', async () => {
  const failure = new Error('offline');
  latePiece(() => Promise.reject(failure));
  const next = jest.fn(async () => undefined);
  latePiece(next);
  expect(await fetchLatePieces()).toEqual([failure]);
  expect(next).toHaveBeenCalled();
});
