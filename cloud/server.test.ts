/** @jest-environment node */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

import { testCloud } from '../test/cloudClient';

const longAccount = { email: `${'a'.repeat(10_000)}@b.mx`, password: 'secreta88' };

test('pages of other origins can read every response, including errors', async () => {
  const { url } = await testCloud();
  const asked = 'authorization, x-algolia-api-key';
  const preflight = await fetch(`${url}/algolia/1/indexes/PRODUCTOS`, {
    method: 'OPTIONS',
    headers: { Origin: 'http://localhost:8081', 'Access-Control-Request-Headers': asked },
  });
  expect(preflight.status).toBe(204);
  expect(preflight.headers.get('access-control-allow-headers')).toBe(asked);
  const refused = await fetch(`${url}/algolia/1/indexes/PRODUCTOS/none`);
  expect([refused.status, refused.headers.get('access-control-allow-origin')]).toEqual([404, '*']);
});

test.each([
  [
    'a function call',
    'velmora-local/us-central1/renderForgetPassword',
    { email: 'x'.repeat(11_000_000) },
    413,
  ],
  ['an account', 'identitytoolkit.googleapis.com/v1/accounts:signUp', longAccount, 400],
])('%s that is too long is refused with an error message', async (_name, path, body, status) => {
  const { url } = await testCloud();
  const answer = await fetch(`${url}/${path}`, { method: 'POST', body: JSON.stringify(body) });
  expect([answer.status, await answer.json()]).toMatchObject([status, { error: { code: status } }]);
});

describe('the exported app', () => {
  async function serveApp() {
    const folder = mkdtempSync(join(tmpdir(), 'web-'));
    mkdirSync(join(folder, 'app'));
    writeFileSync(join(folder, 'secret.txt'), 'secret');
    writeFileSync(join(folder, 'app/index.html'), '<html><head><title>App</title></head></html>');
    writeFileSync(join(folder, 'app/main.js'), 'start()');
    mkdirSync(join(folder, 'app/assets'));
    writeFileSync(join(folder, 'app/assets/font.1a2b.ttf'), 'font');
    writeFileSync(join(folder, 'app/assets/font.1a2b.ttf.br'), brotliCompressSync('font'));
    return testCloud({ webFolder: join(folder, 'app') });
  }

  test('gets the addresses of its services, and keeps settings that a test has made before', async () => {
    const { url, port } = await serveApp();
    const page = await (await fetch(`${url}/any/page`)).text();
    const script = /<head><script>(.*?)<\/script>/.exec(page)?.[1] ?? '';
    const scope = { BUILD_SETTINGS: { platformOS: 'ios' } };
    new Function('globalThis', script)(scope);
    expect(scope.BUILD_SETTINGS).toMatchObject({
      platformOS: 'ios',
      cloud: url,
      hosts: { database: `127.0.0.1:${port}` },
    });
  });

  test('is compressed for clients that accept it', async () => {
    const { url } = await serveApp();
    const read = async (encoding: string) => {
      const headers = { 'Accept-Encoding': encoding };
      const answer = await fetch(`${url}/assets/font.1a2b.ttf`, { headers });
      return [answer.headers.get('content-encoding'), await answer.text()];
    };
    expect(await read('gzip, br')).toEqual(['br', 'font']);
    expect(await read('gzip')).toEqual(['gzip', 'font']);
    expect(await read('identity')).toEqual([null, 'font']);
  });

  test.each([
    ['/main.js', 200],
    ['/missing.js', 404],
    ['/../secret.txt', 404],
    ['/%2e%2e/secret.txt', 404],
    ['/%', 400],
  ])('answers %s with status %d', async (path, status) => {
    const { port } = await serveApp();
    const answered = await new Promise((resolve) => {
      request({ port, path }, (answer) => resolve(answer.resume().statusCode)).end();
    });
    expect(answered).toBe(status);
  });
});
