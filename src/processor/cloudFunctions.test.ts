/** @jest-environment node */
import { afterTime, startCloudAndClient } from '../../test/cloudClient';

import * as cloudFunctions from './cloudFunctions';

const { generateCloudFunctionCall, ...builders } = cloudFunctions;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
});
afterAll(() => client.close());

test('each function calls the backend function of the same name, with two exceptions', async () => {
  const asked = jest.spyOn(globalThis, 'fetch');
  const names: Record<string, unknown> = {};
  for (const [name, build] of Object.entries(builders)) {
    await build(client.firebase.functions())().catch(() => undefined);
    const [address, request] = asked.mock.lastCall ?? [];
    expect(JSON.parse(String(request?.body))).toEqual({ data: null });
    const called = String(address).split('/').at(-1);
    if (called !== name) names[name] = called;
  }
  expect(asked).toHaveBeenCalledTimes(26);
  expect(names).toEqual({
    verifyUserIsAdmin: 'verifyUserIsIsAdmin',
    executeAppProcessCloud: 'executeAppProcess',
  });
});

test('a call returns the response, or rejects with the error of the backend', async () => {
  const call = (name: string) => generateCloudFunctionCall(client.firebase.functions(), name);
  expect(await call('renderForgetPassword')({ email: 'nobody@correo.mx' })).toMatchObject({
    success: false,
  });
  await expect(call('saveMemberData')({ uid: 'x' })).rejects.toHaveProperty(
    'code',
    'functions/unauthenticated',
  );
});

test('a call without a response fails after 30 seconds', async () => {
  client.cloud.faults.add({ service: 'functions', answer: 'silence' });
  const call = () => cloudFunctions.saveMemberData(client.firebase.functions())({});
  const failure = await afterTime(30_000, () => call().catch((error: Error) => error.message));
  client.cloud.faults.end();
  expect(failure).toBe('Revisa tu conexión a internet');
});
