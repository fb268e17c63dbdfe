import { buildSettings } from '@/shell/buildSettings';

import type { Account } from './accounts';
import { isAllowed, isStaff, worksForStore } from './databaseRules';
import { isRecord } from './databaseTree';
import { bodyOf, HttpError } from './http';
import type { Call } from './http';
import { receivers } from './push';
import type { Cloud } from './types';

type Data = Record<string, unknown>;
type Callable = (data: Data, cloud: Cloud, caller?: Account) => unknown;

export const refuse = (status: string, message: string, code = 403) =>
  new HttpError(code, message, { error: { status, message } });

function signedIn(caller: Account | undefined) {
  if (!caller) throw refuse('UNAUTHENTICATED', 'Nobody is signed in', 401);
  return caller;
}

const customToken = ({ localId }: Account) => JSON.stringify({ uid: localId });

/**
 * Returns the path of an app's members. Throws for unknown apps, because access rules do not apply
 * to functions: a path from a request could lead anywhere in the database.
 */
function membersOf({ projectId, appId }: Data) {
  const app = [buildSettings.appId, ...Object.values(buildSettings.otherApps)].find(
    (known) => known === appId,
  );
  if (!app || projectId !== buildSettings.projectId) {
    throw refuse('PERMISSION_DENIED', 'The project has no such app');
  }
  return ['projects', buildSettings.projectId, 'apps', app, 'members'];
}

/** Returns the message of an expected error, such as a wrong password. Rethrows all others. */
function reasonOf(error: unknown) {
  if (error instanceof HttpError) return error.message;
  throw error;
}

/** The name that the app sends for accounts without a name. */
const NO_NAME = 'User name';

/** Whether the name comes from the sign-in account. The app sends that name at each start. */
const isOfProvider = (name: unknown, account?: Account) =>
  [account, ...(account?.providerUserInfo ?? [])].some((one) => one?.displayName === name);

/**
 * Stores all values that are not empty. Only a name that the member has typed replaces an existing
 * one, because the app also sends the name from the sign-in account at each start.
 */
function saveMember({ uid, email, name, phone, ...app }: Data, { accounts, database }: Cloud) {
  const member = [...membersOf(app), String(uid)];
  const kept = database.read([...member, 'name'].join('/'));
  const isNamed = !!kept && kept !== NO_NAME;
  const isTyped = name !== NO_NAME && !isOfProvider(name, accounts.byId[String(uid)]);
  const known = { email, phone, name: isNamed && !isTyped ? undefined : name };
  const given = Object.entries(known).filter(([, value]) => value);
  database.write(given.map(([key, value]) => ({ path: [...member, key], value })));
}

const callables: Record<string, Callable> = {
  rendererRequestLogAuth: (_data, _cloud, caller) => ({
    customToken: customToken(signedIn(caller)),
  }),

  rendererSignIn(data, cloud) {
    if (!membersOf(data).includes(buildSettings.appId)) {
      throw refuse('PERMISSION_DENIED', 'The staff’s apps take no new members this way');
    }
    if (cloud.accounts.ofEmail(data.email)) return { success: true, userIsAlreadySignedIn: true };
    try {
      const { localId: uid } = cloud.accounts.create(data.email, data.password);
      saveMember({ ...data, uid }, cloud);
      return { success: true };
    } catch (error) {
      return { success: false, error: reasonOf(error) };
    }
  },

  rendererLogIn({ email, password }, { accounts }) {
    try {
      return { success: true, customToken: customToken(accounts.signIn(email, password)) };
    } catch (error) {
      return { success: false, invalidCredentials: true, error: reasonOf(error) };
    }
  },

  executeAppProcess: (data, { runProcess }, caller) => runProcess(data, caller),

  rendererUpdateCloudMessageToken({ appId, messageToken }, { devices }, caller) {
    if (!caller) return { success: false, errorMessage: 'Nobody is signed in' };
    if (typeof messageToken !== 'string' || !messageToken) {
      return { success: false, errorMessage: 'The messaging token is empty' };
    }
    devices.register(messageToken, String(appId), caller.localId);
    return { success: true };
  },

  generateCloudMessage(data, { database, devices, log }, caller) {
    const { localId } = signedIn(caller);
    if (data.sendToAll && !isStaff(database.root, localId)) {
      throw refuse('PERMISSION_DENIED', 'Only the staff writes to everybody');
    }
    if (data.appId === buildSettings.appId && !worksForStore(database.root, localId)) {
      throw refuse('PERMISSION_DENIED', 'Shoppers write to the store and its drivers only');
    }
    const appId = String(data.appId);
    const uids = receivers(database.read(membersOf(data).join('/')), data);
    const tokens = uids.flatMap((uid) => devices.tokensOf(appId, uid));
    log.add('push', { appId, receivers: uids, devices: tokens.length, notificationParams: data });
    for (const token of tokens) devices.send(token, data);
    return { success: true, noTokensToSend: tokens.length === 0 };
  },

  saveMemberData(data, cloud, caller) {
    const { localId } = signedIn(caller);
    const { root } = cloud.database;
    const path = [...membersOf(data), String(data.uid)];
    if (!isAllowed({ uid: localId, path, root, rootAfter: root })) {
      throw refuse('PERMISSION_DENIED', 'Members save their own data only');
    }
    saveMember(data, cloud);
  },

  rendererChangeMyPassword({ newPassword }, { accounts }, caller) {
    try {
      accounts.change(signedIn(caller), { password: newPassword });
      return { success: true };
    } catch (error) {
      return { success: false, message: reasonOf(error) };
    }
  },

  renderForgetPassword({ email }, { accounts }) {
    try {
      accounts.sendMail('PASSWORD_RESET', accounts.ofEmail(email));
      return { success: true };
    } catch (error) {
      return { success: false, message: reasonOf(error) };
    }
  },
};

/** Serves callable functions: {data} in, {result} out, the caller's ID token in the header. */
export async function answerCallable(call: Call, cloud: Cloud) {
  const name = call.path.split('/').at(-1) ?? '';
  if (!Object.hasOwn(callables, name)) throw refuse('NOT_FOUND', `No function ${name}`, 404);
  const { data } = bodyOf(call);
  const caller = cloud.accounts.ofToken(call.headers.authorization?.replace(/^Bearer /, ''));
  const result = await callables[name]!(isRecord(data) ? data : {}, cloud, caller);
  return { body: { result: result ?? null } };
}
