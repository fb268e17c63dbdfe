import type { Account } from './accounts';
import { isRecord } from './databaseTree';

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Decodes the claims of a token. The page of test accounts sends them as plain JSON instead. */
export function claimsOf(token: unknown): Record<string, unknown> | undefined {
  const text = String(token ?? '');
  const encoded = text.split('.')[1] ?? '';
  try {
    const json = text.startsWith('{') ? text : Buffer.from(encoded, 'base64url').toString();
    const claims: unknown = JSON.parse(json);
    return isRecord(claims) ? claims : undefined;
  } catch {
    return undefined;
  }
}

const LIFETIME = 3600;

/** Creates unsigned tokens, like the official emulators. */
export function tokensFor(account: Account, projectId: string) {
  const { localId, email, emailVerified, displayName, providerUserInfo } = account;
  const seconds = Math.floor(Date.now() / 1000);
  const claims = {
    iss: `https://securetoken.google.com/${projectId}`,
    aud: projectId,
    auth_time: seconds,
    iat: seconds,
    exp: seconds + LIFETIME,
    sub: localId,
    user_id: localId,
    name: displayName,
    email,
    email_verified: emailVerified,
    firebase: { identities: {}, sign_in_provider: providerUserInfo[0]?.providerId ?? 'custom' },
  };
  return {
    localId,
    email,
    idToken: `${encode({ alg: 'none', typ: 'JWT' })}.${encode(claims)}.`,
    refreshToken: `refresh.${encode({ sub: localId })}`,
    expiresIn: String(LIFETIME),
  };
}
