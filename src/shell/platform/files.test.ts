/** @jest-environment node */
import { deviceFiles } from './files';

/** A server that sends its file part by part. */
function slowServer() {
  let file: ReadableStreamDefaultController<Uint8Array>;
  const start = (controller: typeof file) => void (file = controller);
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, { signal } = {}) => {
    signal?.addEventListener('abort', () => file.error(signal.reason));
    return new Response(new ReadableStream({ start }), {
      headers: { 'content-type': 'video/mp4' },
    });
  });
  return {
    send: () => file.enqueue(new Uint8Array(10)),
    end: () => file.close(),
  };
}

beforeEach(() => jest.useFakeTimers());

test('a slow download succeeds, but one that stalls fails', async () => {
  const server = slowServer();
  const slow = deviceFiles.read('https://x.test/film');
  await jest.advanceTimersByTimeAsync(20_000);
  server.send();
  await jest.advanceTimersByTimeAsync(20_000);
  server.send();
  server.end();
  await expect(slow).resolves.toMatchObject({ size: 20, type: 'video/mp4' });

  const stalled = deviceFiles.read('https://x.test/film');
  await jest.advanceTimersByTimeAsync(20_000);
  server.send();
  const refused = expect(stalled).rejects.toThrow('Revisa tu conexión a internet');
  await jest.advanceTimersByTimeAsync(30_000);
  await refused;
});
