/** @jest-environment node */
import { afterTime, startCloudAndClient } from '../../../test/cloudClient';
import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { fileGetInfo } from './fileGetInfo';
import { buildCallableUploadFile } from './uploadFile';

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
  await client.register('ana@correo.mx');
});
afterAll(() => client.close());

/** Creates a file and returns its URL, as the file picker of a browser does. */
const fileOf = (bytes: number, first = '') =>
  URL.createObjectURL(new Blob([first.padEnd(bytes, 'x')], { type: 'text/plain' }));

const NO_FILE = expect.stringContaining('could not be read') as string;

const uploads = () => client.cloud.log.entries.filter(({ method }) => method === 'POST').length;

async function upload(entryVars: Record<string, unknown>, isAllowed = true) {
  const { store, processor } = prepareDefinition({}, { root: { firebase: client.firebase } });
  const services = { checkPermissions: async () => isAllowed, getFileInfo: fileGetInfo };
  const args = { store, processor };
  const before = uploads();
  const { ran } = await runFunction(buildCallableUploadFile(services), entryVars, args);
  return { ran, stored: uploads() - before };
}

test('each file gets its own download URL, in the order of the files', async () => {
  const { ran, stored } = await upload({ uri: [fileOf(2, 'a'), fileOf(2, 'b')] });
  const [[list, addresses]] = ran as [[string, string[]]];
  expect([list, stored]).toEqual(['successProcess', 2]);
  const texts = await Promise.all(addresses.map(async (one) => (await fetch(one)).text()));
  expect(texts).toEqual(['ax', 'bx']);
  expect(addresses[0]).toMatch(/media%2Fproject%2Fapp%2FdataApplications%2F\w{22}\?/);

  const single = await upload({ uri: fileOf(1_000_000), maxFileSize: '1mb' });
  expect(single.ran).toEqual([['successProcess', expect.stringMatching(/^http/)]]);
});

test.each([
  ['https://velmora.test/a.png', 'https://velmora.test/a.png'],
  [[], []],
  [7, []],
  [['a', 7], []],
])('nothing is uploaded for %j', async (uri, output) => {
  expect(await upload({ uri, maxFileSize: 7 })).toEqual({
    ran: [['successProcess', output]],
    stored: 0,
  });
});

test.each([
  ['1mb', 'The file size is over the max file size allowed.'],
  ['9MB', 'Invalid file size limit: 9MB'],
  [9, 'Invalid file size limit: 9'],
])('with the limit %j a file of 1.5 MB is refused', async (maxFileSize, reason) => {
  expect(await upload({ uri: fileOf(1_500_000), maxFileSize })).toEqual({
    ran: [['errorProcess', reason]],
    stored: 0,
  });
});

test.each(['', 'foto.jpg', '/foto.jpg', ['undefined']])(
  'the URL %j is rejected, because the host of the app would answer with its own page',
  async (uri) => {
    const answer = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('<html>'));
    const { ran } = await upload({ uri });
    expect([ran, answer.mock.calls]).toEqual([[['errorProcess', NO_FILE]], []]);
    answer.mockRestore();
  },
);

test('an upload fails without permission', async () => {
  const { ran } = await upload({ uri: fileOf(1) }, false);
  expect(ran).toEqual([['errorProcess', 'You need to accept the permissions']]);
});

test('an upload without a response times out', async () => {
  client.cloud.faults.add({ service: 'storage', answer: 'silence' });
  const { ran } = await afterTime(31_000, () => upload({ uri: fileOf(1) }));
  client.cloud.faults.end();
  expect(ran).toEqual([['errorProcess', 'Revisa tu conexión a internet']]);
});
