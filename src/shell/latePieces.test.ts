import { fetchLatePieces, latePiece } from './latePieces';

test('a chunk that fails to load does not stop the others', async () => {
  const failure = new Error('offline');
  latePiece(() => Promise.reject(failure));
  const next = jest.fn(async () => undefined);
  latePiece(next);
  expect(await fetchLatePieces()).toEqual([failure]);
  expect(next).toHaveBeenCalled();
});
