import type { Auth } from 'firebase/auth';

const SIGN_IN_SERVICE = /\/(identitytoolkit|securetoken)\.googleapis\.com\//;
/** Errors that mean that the account was deleted. Firebase itself handles expired sessions. */
const NO_ACCOUNT = ['auth/user-not-found', 'auth/invalid-user-token'];

async function checkSession(auth: Auth) {
  try {
    await auth.currentUser?.reload();
  } catch (error) {
    if (NO_ACCOUNT.includes((error as { code?: string }).code ?? '')) await auth.signOut();
  }
}

/**
 * Restores the stored session without waiting for the sign-in service. By default Firebase first
 * checks the session there, and signs out on any error except a missing network. So until the
 * session is restored, requests to the service fail as if offline. The check follows afterwards.
 */
export function restoreStoredSession(auth: Auth) {
  const { fetch } = globalThis;
  globalThis.fetch = (address, options) =>
    !auth.currentUser && SIGN_IN_SERVICE.test(String(address))
      ? Promise.reject(new TypeError('The session is still being restored'))
      : fetch(address, options);
  void auth.authStateReady().then(() => {
    globalThis.fetch = fetch;
    return checkSession(auth);
  });
  return auth;
}
