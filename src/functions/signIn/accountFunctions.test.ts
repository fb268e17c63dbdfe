/** @jest-environment node */
import type { User } from 'firebase/auth';

import type { Callable, Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';
import { startApp } from '../../../test/startApp';

import { callableChangeMyPassword } from './changeMyPassword';
import { buildCallableFirebaseAuthGetIdToken } from './firebaseAuthGetIdToken';
import { callableForgetPassword } from './forgetPassword';
import { isLoggedIn } from './isLoggedIn';
import { buildAppLogin } from './login';
import { buildCallableLogout } from './logout';
import { buildCallableSignIn } from './signIn';
import { updateAuthInfoBuilder } from './updateAuthInfo';

const { appId, projectId } = buildSettings;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
beforeAll(async () => {
  client = await startCloudAndClient();
});
afterAll(() => client.close());

const user = () => client.firebase.auth().currentUser;
const endings: string[] = [];
const login = buildAppLogin({ onUserLoggedInDevelopment: async () => endings.push('kept') });
const signUp = buildCallableSignIn();
const logout = buildCallableLogout({ onLoggedOut: async (appId) => endings.push(appId) });

let processor: Processor;
let store: AppStateStore;
async function startBuild(isInDevelopment: boolean) {
  const app = startApp(client.firebase, {}, { isInDevelopment });
  store = app.store;
  processor = await app.processor;
}
beforeEach(async () => {
  endings.length = 0;
  await client.firebase.auth().signOut();
});
afterEach(() => processor.destroy());

const run = async (kind: Callable, entryVars: Record<string, unknown> = {}) => {
  const { ran } = await runFunction(kind, entryVars, { processor, store });
  for (let turn = 0; ran.length === 0 && turn < 100; turn += 1) {
    await new Promise((resolve) => setTimeout(resolve, 5)); // some callbacks run only later
  }
  return ran;
};

const A_TEXT = expect.any(String);
const eva = { email: 'eva@correo.mx', password: 'secreta88', name: 'Eva Mora', phone: '+525512' };

describe.each([
  ['released app', false],
  ['preview build', true],
])('in the %s', (_build, isInDevelopment) => {
  const member = { ...eva, email: isInDevelopment ? 'lia@correo.mx' : 'eva@correo.mx' };
  beforeEach(() => startBuild(isInDevelopment));

  test('a new member is registered once, with name and phone', async () => {
    expect(await run(signUp, member)).toEqual([['sucessProcess']]);
    const uid = user()?.uid;
    expect(
      client.cloud.database.read(`projects/${projectId}/apps/${appId}/members/${uid}`),
    ).toMatchObject({
      name: 'Eva Mora',
      phone: '+525512',
    });
    expect(processor.root.userInfo).toMatchObject({ name: 'Eva Mora', email: member.email });
    expect(await run(signUp, member)).toEqual([
      ['userAlreadySignedIn', 'User is already registered'],
    ]);
  });

  test('a member can change her password, log out and log in with the new one', async () => {
    const wrong = await run(login, { ...member, password: 'wrong-one' });
    expect(wrong).toEqual([[isInDevelopment ? 'invalidCredentials' : 'errorProcess', A_TEXT]]);
    expect(user()).toBeNull();

    expect(await run(login, member)).toEqual([['successProcess']]);
    expect(endings).toEqual(isInDevelopment ? ['kept'] : []);
    expect(await run(callableChangeMyPassword, { newPassword: 'nueva-88' })).toEqual([
      ['successProcess'],
    ]);
    expect(await run(logout)).toEqual([['successProcess']]);
    expect(await run(isLoggedIn)).toEqual([['isNotLoggedIn']]);
    expect(endings.at(-1)).toBe(appId);
    await run(login, { ...member, password: 'nueva-88' });
    expect(await run(isLoggedIn)).toEqual([['isLoggedIn', user()]]);
    expect(user()?.email).toBe(member.email);
  });

  test('a reset link goes to members only', async () => {
    expect(await run(callableForgetPassword, { email: member.email })).toEqual([
      ['successProcess', undefined],
    ]);
    const email = 'nobody@correo.mx';
    expect(await run(callableForgetPassword, { email })).toEqual([
      isInDevelopment
        ? ['errorProcess', expect.stringMatching(/^\n {8}raw\n {8}Error: Something went wrong: "/)]
        : ['noEmailFound', `User with email ${email} not found`],
    ]);
  });
});

describe('without valid inputs or a signed-in member', () => {
  beforeEach(() => startBuild(false));

  test.each<[Callable, Record<string, unknown>, unknown[]]>([
    [login, { email: 5, password: 'x' }, [['errorProcess', 'Email and password are required.']]],
    [login, { email: 'a@b', password: '' }, [['errorProcess', 'Email and password are required.']]],
    [signUp, { ...eva, name: '' }, [['errorProcess', 'Not all required params are added']]],
    [signUp, { ...eva, phone: 55 }, [['errorProcess', 'The phone number can only be a string']]],
    [signUp, { ...eva, email: 'eva' }, [['errorProcess', 'Not all required params are valid']]],
    [
      signUp,
      { ...eva, password: '12345' },
      [['errorProcess', 'Not all required params are valid']],
    ],
    [callableForgetPassword, { email: 5 }, [['errorProcess', 'Email is invalid']]],
    [callableChangeMyPassword, { newPassword: 'x' }, [['errorProcess', 'No user is logged in']]],
    [logout, {}, [['successProcess']]],
    [
      updateAuthInfoBuilder,
      { key: 'name', value: 'x' },
      [['notLoggedIn', { message: 'No user logged in' }], ['finally']],
    ],
  ])('%p with %j signs nobody in', async (kind, entryVars, lists) => {
    expect(await run(kind, entryVars)).toEqual(lists);
    expect([user(), endings]).toEqual([null, []]);
  });

  test('the ID token is reported only while a member is signed in', async () => {
    let signedIn: Partial<User> | undefined;
    const kind = buildCallableFirebaseAuthGetIdToken({
      checkIfIsLoggedIn: () => signedIn !== undefined,
      requestToken: async () => 'token',
    });
    expect(await run(kind)).toEqual([['l', new Error('User is not logged in')]]);
    signedIn = {};
    expect(await run(kind)).toEqual([['q', 'token']]);
  });
});

test('a failed logout runs errorProcess', async () => {
  await startBuild(false);
  await run(signUp, { ...eva, email: 'ana@correo.mx' });
  const failure = new Error('The kit does not answer');
  const failing = buildCallableLogout({ onLoggedOut: () => Promise.reject(failure) });
  expect(await run(failing)).toEqual([['errorProcess', failure]]);
});
