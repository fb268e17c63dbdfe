/** @jest-environment node */
import { identifyError, identifyState } from '@/processor/adapters/signInKits';
import type { Callable } from '@/processor/types';
import { signInToFirebaseWithFacebook } from '@/shell/auth/signInToFirebaseWithFacebook';
import { signInToFirebaseWithGoogle } from '@/shell/auth/signInToFirebaseWithGoogle';
import { firebaseServices } from '@/shell/platform/firebase';
import { appleKit, facebookKit, googleKit } from '@/shell/platform/signInKits';
import type { AppleAccount, FacebookAccessToken } from '@/shell/platform/signInKits.types';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';
import { startApp } from '../../../test/startApp';

import { loginWithApple } from './loginWithApple';
import { buildLoginWithFacebook } from './loginWithFacebook';
import { buildCallableLoginWithGoogle } from './loginWithGoogle';

/** Replaces a module that would connect to Firebase on import. The test sets its services later. */
jest.mock('@/shell/platform/firebase', () => ({ firebaseServices: {} }));

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let app: { store: unknown; processor: unknown };

const shopper = { sub: 'shopper-1', email: 'ana@correo.mx', name: 'Ana Ruiz' };

beforeAll(async () => {
  client = await startCloudAndClient();
  Object.assign(firebaseServices, client.firebase);
  const { store, processor } = startApp(client.firebase);
  app = { store, processor: await processor };
});
afterAll(() => client.close());
beforeEach(() => client.firebase.auth().signOut());

const email = () => client.firebase.auth().currentUser?.email ?? undefined;
const run = async (kind: Callable) => (await runFunction(kind, {}, app)).ran;

const withFacebook = buildLoginWithFacebook({
  localLoginWithFacebook: signInToFirebaseWithFacebook,
  identifyError,
});

const accessToken = JSON.stringify(shopper);

test.each<[string, boolean, FacebookAccessToken | null, unknown[]]>([
  ['signs in', false, { accessToken }, ['successProcess']],
  ['signs in on an iPhone', false, { accessToken, rawNonce: 'once' }, ['successProcess']],
  ['is cancelled', true, null, ['signInCancelled', 'User cancelled request']],
  [
    'gives no token',
    false,
    null,
    ['errorProcess', 'Error: NO TOKEN DATA FOUND WHEN LOGIN WITH FACEBOOK'],
  ],
])('a Facebook login that %s runs its callback', async (_what, isCancelled, token, list) => {
  jest.spyOn(facebookKit, 'logIn').mockResolvedValue({ isCancelled });
  jest.spyOn(facebookKit, 'getCurrentAccessToken').mockResolvedValue(token);
  expect(await run(withFacebook)).toEqual([list]);
  expect(email()).toBe(token ? shopper.email : undefined);
});

test.each<[string, Partial<AppleAccount>, boolean, unknown[]]>([
  ['signs in', { identityToken: JSON.stringify(shopper) }, true, ['onSuccess']],
  ['does not authorise', {}, false, ['onError', new Error('AUTH NOT AUTHORIZED')]],
  ['gives no token', {}, true, ['onError', new Error('NO IDENTITY TOKEN FOUND')]],
])('an Apple login that %s runs its callback', async (_what, account, isAuthorized, list) => {
  const answer = { user: 'x', identityToken: null, ...account };
  jest.spyOn(appleKit, 'logIn').mockResolvedValue(answer);
  jest.spyOn(appleKit, 'isAuthorized').mockResolvedValue(isAuthorized);
  expect(await run(loginWithApple)).toEqual([list]);
});

test.each([
  ['SIGN_IN_CANCELLED', ['signInCancelled', 'You cancel de login operation']],
  ['IN_PROGRESS', ['inProgress', 'The login operation is already in process']],
  [
    'PLAY_SERVICES_NOT_AVAILABLE',
    ['playServicesNotAvailable', 'Play services are not available or outdated'],
  ],
  ['SIGN_IN_REQUIRED', ['errorProcess', 'No account']],
] as const)('a Google login that fails with "%s" runs its callback', async (status, list) => {
  const codes: Partial<Record<string, string>> = googleKit.statusCodes;
  const failure = Object.assign(new Error('No account'), { code: codes[status] ?? status });
  jest.spyOn(googleKit, 'signIn').mockRejectedValue(failure);
  const kind = buildCallableLoginWithGoogle({
    localLoginWithGoogle: signInToFirebaseWithGoogle,
    identifyState,
  });
  expect(await run(kind)).toEqual([list]);
});
