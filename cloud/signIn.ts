import type { Account, Accounts } from './accounts';
import type { Call } from './http';
import { bodyOf, HttpError } from './http';
import { claimsOf, tokensFor } from './tokens';
import type { Cloud } from './types';

type Body = Record<string, unknown>;

const refuse = (message: string) => new HttpError(400, message);

const visible = ({ passwordHash, ...account }: Account) => ({
  ...account,
  ...(passwordHash && { passwordHash: 'set' }),
});

/** Signs in through Google, Facebook or Apple. The provider's token contains {sub, email, name}. */
function signInWithProvider(accounts: Accounts, body: Body) {
  const form = new URLSearchParams(String(body.postBody));
  const providerId = form.get('providerId') ?? '';
  const claims = claimsOf(form.get('id_token') ?? form.get('access_token'));
  if (!providerId || typeof claims?.sub !== 'string') throw refuse('INVALID_IDP_RESPONSE');
  const [email, name] = [claims.email, claims.name].map((claim) =>
    typeof claim === 'string' ? claim : undefined,
  );
  const identity = { providerId, rawId: claims.sub, email, displayName: name };
  const isSame = (one: { providerId: string; rawId: string }) =>
    one.providerId === providerId && one.rawId === identity.rawId;

  const known =
    Object.values(accounts.byId).find((account) => account.providerUserInfo.some(isSame)) ??
    (email ? accounts.ofEmail(email) : undefined);
  const account =
    known ??
    accounts.add({ email: email?.toLowerCase(), emailVerified: !!email, displayName: name });
  if (!account.providerUserInfo.some(isSame)) {
    accounts.change(account, { providerUserInfo: [...account.providerUserInfo, identity] });
  }
  const rawUserInfo = JSON.stringify(claims);
  return { account, more: { providerId, isNewUser: !known, federatedId: claims.sub, rawUserInfo } };
}

/** Operations that sign an account in. Their responses contain its tokens. */
const signIns: Record<
  string,
  (accounts: Accounts, body: Body) => { account: Account; more?: Body }
> = {
  signUp: (accounts, { email, password }) => ({ account: accounts.create(email, password) }),
  signInWithPassword: (accounts, { email, password }) => ({
    account: accounts.signIn(email, password),
    more: { registered: true },
  }),
  signInWithCustomToken(accounts, { token }) {
    const claims = claimsOf(token);
    const id = claims?.uid ?? claims?.user_id;
    if (typeof id !== 'string' || !id) throw refuse('INVALID_CUSTOM_TOKEN');
    const known = accounts.byId[id];
    return { account: known ?? accounts.add({ localId: id }), more: { isNewUser: !known } };
  },
  signInWithIdp: signInWithProvider,
};

function owner(accounts: Accounts, { idToken }: Body) {
  const account = accounts.ofToken(idToken);
  if (!account) throw refuse('USER_NOT_FOUND');
  return account;
}

const accountOperations: Record<
  string,
  (accounts: Accounts, body: Body, projectId: string) => unknown
> = {
  lookup: (accounts, body) => ({ users: [visible(owner(accounts, body))] }),
  update(accounts, body, projectId) {
    const { oobCode, password, email, displayName, photoUrl } = body;
    const account = oobCode ? accounts.takeMail(oobCode).account : owner(accounts, body);
    const changes = {
      password,
      email,
      displayName,
      photoUrl,
      ...(oobCode ? { emailVerified: true } : {}),
    };
    const given = Object.entries(changes).filter(([, value]) => value !== undefined);
    if (given.some(([, value]) => typeof value === 'object')) throw refuse('INVALID_REQ_TYPE');
    if (![undefined, account].includes(accounts.ofEmail(email))) throw refuse('EMAIL_EXISTS');
    accounts.change(account, Object.fromEntries(given));
    return { ...visible(account), ...tokensFor(account, projectId) };
  },
  delete(accounts, body) {
    accounts.remove(owner(accounts, body));
    return {};
  },
  sendOobCode: (accounts, { requestType, email, idToken }) =>
    accounts.sendMail(
      String(requestType),
      idToken ? accounts.ofToken(idToken) : accounts.ofEmail(email),
    ),
  resetPassword(accounts, { oobCode, newPassword }) {
    const { account, mail } = accounts.takeMail(oobCode);
    accounts.change(account, { password: newPassword });
    return { email: mail?.email, requestType: mail?.requestType };
  },
};

/** Serves the REST API of Firebase Auth, whose paths end with "accounts:OPERATION". */
export function answerSignIn(call: Call, { accounts, projectId }: Cloud) {
  const operation = call.path.split(':').at(-1) ?? '';
  const body = bodyOf(call);
  if (Object.hasOwn(signIns, operation)) {
    const { account, more } = signIns[operation]!(accounts, body);
    return { body: { ...more, ...tokensFor(account, projectId) } };
  }
  if (Object.hasOwn(accountOperations, operation)) {
    return { body: accountOperations[operation]!(accounts, body, projectId) };
  }
  throw new HttpError(404, `Unknown operation ${operation}`);
}

export function renewTokens(call: Call, { accounts, projectId }: Cloud) {
  const account = accounts.ofToken(bodyOf(call).refresh_token);
  if (!account) throw refuse('USER_NOT_FOUND');
  const { idToken, refreshToken, expiresIn, localId } = tokensFor(account, projectId);
  return {
    body: {
      id_token: idToken,
      access_token: idToken,
      refresh_token: refreshToken,
      expires_in: expiresIn,
      token_type: 'Bearer',
      user_id: localId,
      project_id: projectId,
    },
  };
}
