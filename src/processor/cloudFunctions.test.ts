/** @jest-environment node */
import { afterTime, startCloudAndClient } from '../../test/cloudClient';

import * as cloudFunctions from './cloudFunctions';

const { generateCloudFunctionCall, ...builders } = cloudFunctions;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
});
afterAll(() => client.close());

test('all but two call the backend function of their own name', async () => {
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

test('a call gives the answer, a refusal its error', async () => {
  const call = (name: string) => generateCloudFunctionCall(client.firebase.functions(), name);
  expect(await call('renderForgetPassword')({ email: 'nobody@correo.mx' })).toMatchObject({
    success: false,
  });
  await expect(call('saveMemberData')({ uid: 'x' })).rejects.toHaveProperty(
    'code',
    'functions/unauthenticated',
  );
});

test('a call that is never answered ends within half a minute', async () => {
  client.cloud.faults.order({ service: 'functions', answer: 'silence' });
  const call = () => cloudFunctions.saveMemberData(client.firebase.functions())({});
  const failure = await afterTime(30_000, () => call().catch((error: Error) => error.message));
  client.cloud.faults.end();
  expect(failure).toBe('Revisa tu conexión a internet');
});
