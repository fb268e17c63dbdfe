import {
  browserPopupRedirectResolver,
  FacebookAuthProvider,
  GoogleAuthProvider,
  OAuthProvider,
  signInWithPopup,
  type AuthProvider,
  type OAuthCredential,
  type UserCredential,
} from 'firebase/auth';

import { buildSettings } from '@/shell/buildSettings';

import { firebaseServices } from './firebase';
import type { AppleKit, FacebookKit, GoogleKit } from './signInKits.types';

interface ChosenAccount {
  /** The shopper's Firebase id or, with the local cloud, the id of the chosen test account. */
  user: string;
  token: string;
}

const statusCodes = {
  SIGN_IN_CANCELLED: 'auth/popup-closed-by-user',
  IN_PROGRESS: 'auth/cancelled-popup-request',
  PLAY_SERVICES_NOT_AVAILABLE: 'PLAY_SERVICES_NOT_AVAILABLE',
};

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });
const isCancelled = (error: unknown) =>
  (error as { code?: unknown }).code === statusCodes.SIGN_IN_CANCELLED;

/** Opens the local cloud's page of test accounts, which replaces the providers' sign-in pages. */
function chooseLocalAccount() {
  const page = window.open(`${buildSettings.cloud}/accounts`, 'accounts', 'width=420,height=560');
  if (!page) throw failure('auth/popup-blocked', 'The browser did not open the sign-in window');
  return new Promise<ChosenAccount>((resolve, reject) => {
    const settle = (end: () => void) => {
      clearInterval(watch);
      removeEventListener('message', receive);
      end();
    };
    const receive = ({ source, data }: MessageEvent) => {
      const account = (data as { account?: { sub: string } } | null)?.account;
      if (source !== page || !account) return;
      settle(() => resolve({ user: account.sub, token: JSON.stringify(account) }));
    };
    let wasClosed = false;
    const watch = setInterval(() => {
      // Waits for the next check: the account may arrive just after the window has closed.
      if (wasClosed) {
        settle(() => reject(failure(statusCodes.SIGN_IN_CANCELLED, 'The window was closed')));
      }
      wasClosed = page.closed;
    }, 300);
    addEventListener('message', receive);
  });
}

type ReadCredential = (result: UserCredential) => OAuthCredential | null;

async function chooseAccount(
  provider: AuthProvider,
  readCredential: ReadCredential,
): Promise<ChosenAccount> {
  if (buildSettings.hosts.auth) return chooseLocalAccount();
  const result = await signInWithPopup(
    firebaseServices.auth(),
    provider,
    browserPopupRedirectResolver,
  );
  const credential = readCredential(result);
  const token = credential?.idToken ?? credential?.accessToken;
  if (!token) throw new Error('The sign-in gave no token');
  return { user: result.user.uid, token };
}

const withScopes = <T extends { addScope(scope: string): unknown }>(
  provider: T,
  scopes: string[],
) => {
  scopes.forEach((scope) => provider.addScope(scope));
  return provider;
};

export const googleKit: GoogleKit = {
  statusCodes,
  configure: () => {},
  hasPlayServices: async () => true,
  isSignedIn: async () => false,
  async signIn() {
    const provider = withScopes(new GoogleAuthProvider(), ['email', 'profile']);
    const { token } = await chooseAccount(provider, GoogleAuthProvider.credentialFromResult);
    return { idToken: token };
  },
  revokeAccess: async () => {},
  signOut: async () => {},
};

let facebookToken: string | undefined;

export const facebookKit: FacebookKit = {
  async logIn(permissions) {
    const provider = withScopes(new FacebookAuthProvider(), permissions);
    try {
      const read = FacebookAuthProvider.credentialFromResult;
      facebookToken = (await chooseAccount(provider, read)).token;
      return { isCancelled: false };
    } catch (error) {
      if (isCancelled(error)) return { isCancelled: true };
      throw error;
    }
  },
  getCurrentAccessToken: async () => (facebookToken ? { accessToken: facebookToken } : null),
  async logOut() {
    facebookToken = undefined;
  },
};

export const appleKit: AppleKit = {
  async logIn() {
    const provider = withScopes(new OAuthProvider('apple.com'), ['email', 'name']);
    const read = OAuthProvider.credentialFromResult;
    const { user, token } = await chooseAccount(provider, read);
    return { user, identityToken: token };
  },
  isAuthorized: async () => true,
};
