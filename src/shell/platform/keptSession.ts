import type { Auth } from 'firebase/auth';

const SIGN_IN_SERVICE = /\/(identitytoolkit|securetoken)\.googleapis\.com\//;
/** The client itself ends a session that has run out or was closed. */
const NO_ACCOUNT = ['auth/user-not-found', 'auth/invalid-user-token'];

async function checkSession(auth: Auth) {
  try {
    await auth.currentUser?.reload();
  } catch (error) {
    if (NO_ACCOUNT.includes((error as { code?: string }).code ?? '')) await auth.signOut();
  }
}

/**
 * Before the client tells of a kept session it asks the sign-in service, and it takes every answer
 * but a missing network for the end of the session. Shoppers neither wait for that nor lose their
 * session by a service that stumbles: the question follows when the session is at work.
 */
export function startWithKeptSession(auth: Auth) {
  const { fetch } = globalThis;
  globalThis.fetch = (address, options) =>
    !auth.currentUser && SIGN_IN_SERVICE.test(String(address))
      ? Promise.reject(new TypeError('Asked once the session is at work'))
      : fetch(address, options);
  void auth.authStateReady().then(() => {
    globalThis.fetch = fetch;
    return checkSession(auth);
  });
  return auth;
}
