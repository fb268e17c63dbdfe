/** @jest-environment node */
import { buildSettings } from '@/shell/buildSettings';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';
import { startApp } from '../../../test/startApp';

import { buildCallableIsCurrentUserEmailVerified } from './isCurrentUserEmailVerified';
import { buildCallableSendEmailVerification } from './sendEmailVerification';

const { appId, projectId } = buildSettings;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
});
afterAll(() => client.close());

const asked: unknown[][] = [];

/** Runs both functions for e-mail verification and returns the names of the callbacks that ran. */
async function runBoth(isInDevelopment: boolean, isVerified: boolean, isSent = true) {
  const { store, processor: starting } = startApp(client.firebase, {}, { isInDevelopment });
  const processor = await starting;
  const checks = {
    checkInLocalIfUserEmailVerified: async () => isInDevelopment && isVerified,
    checkInHostIfAuthUserEmailIsValidated: async () => !isInDevelopment && isVerified,
    sendEmailToValidateEmail: async (...request: unknown[]) => {
      asked.push(request);
      return isSent;
    },
  };
  const callables = [
    buildCallableIsCurrentUserEmailVerified(checks),
    buildCallableSendEmailVerification(checks),
  ];
  const lists: unknown[] = [];
  for (const kind of callables) {
    const { ran } = await runFunction(kind, {}, { processor, store });
    while (ran.length === 0) await new Promise((resolve) => setTimeout(resolve, 5));
    lists.push(...ran.map(([list]) => list));
  }
  processor.destroy();
  return lists;
}

test('an e-mail is sent only to signed-in members whose address is not verified', async () => {
  expect(await runBoth(false, true)).toEqual(['userIsNotLoggedIn', 'userIsNotLoggedIn']);

  const uid = await client.register('ana@correo.mx');
  expect(await runBoth(false, true)).toEqual(['isVerified', 'userIsAlreadyValidated']);
  expect(await runBoth(true, true)).toEqual(['isVerified', 'userIsAlreadyValidated']);
  expect(await runBoth(false, false)).toEqual(['isNotVerified', 'successProcess']);
  expect(asked).toEqual([]);
  expect(await runBoth(true, false)).toEqual(['isNotVerified', 'successProcess']);
  expect(await runBoth(true, false, false)).toEqual(['isNotVerified', 'errorProcess']);
  expect(asked[0]).toEqual([uid, 'ana@correo.mx', projectId, appId]);
});
