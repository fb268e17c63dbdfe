import { appleAuth } from '@invertase/react-native-apple-authentication';
import { GoogleSignin, statusCodes } from '@react-native-google-signin/google-signin';
import { Platform } from 'react-native';
import ReactNativeBlobUtil from 'react-native-blob-util';
import { AccessToken, AuthenticationToken, LoginManager } from 'react-native-fbsdk-next';

import { buildSettings } from '@/shell/buildSettings';
import { shortId } from '@/shell/shortId';

import type { AppleKit, FacebookKit, GoogleAccount, GoogleKit } from './signInKits.types';

export const googleKit: GoogleKit = {
  statusCodes,
  configure: () =>
    GoogleSignin.configure({
      scopes: ['email', 'profile'],
      webClientId: buildSettings.credentials.googleClientId || undefined,
    }),
  hasPlayServices: () => GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true }),
  isSignedIn: async () => GoogleSignin.hasPreviousSignIn(),
  async signIn() {
    const answer: unknown = await GoogleSignin.signIn();
    const { data } = answer as { data: GoogleAccount | null };
    if (data) return data;
    // If the shopper cancels, Google's library returns no data, but callers expect an error.
    const cancelled = new Error('The sign-in was cancelled');
    throw Object.assign(cancelled, { code: statusCodes.SIGN_IN_CANCELLED });
  },
  revokeAccess: async () => void (await GoogleSignin.revokeAccess()),
  signOut: async () => void (await GoogleSignin.signOut()),
};

/** Returns the SHA-256 hash. Writes the text to a file, because the app can only hash files. */
async function hashOf(text: string) {
  const { fs } = ReactNativeBlobUtil;
  const path = `${fs.dirs.CacheDir}/${shortId()}`;
  await fs.writeFile(path, text, 'utf8');
  const hash = await fs.hash(path, 'sha256');
  await fs.unlink(path);
  return hash;
}

const isIos = Platform.OS === 'ios';
let rawNonce = '';

export const facebookKit: FacebookKit = {
  // On iPhones, Facebook only allows a "limited" login unless the shopper has agreed to be tracked.
  // This app never asks her for that.
  async logIn(permissions) {
    if (!isIos) return LoginManager.logInWithPermissions(permissions);
    rawNonce = shortId();
    return LoginManager.logInWithPermissions(permissions, 'limited', await hashOf(rawNonce));
  },
  async getCurrentAccessToken() {
    if (isIos) {
      const token = await AuthenticationToken.getAuthenticationTokenIOS();
      return token && { ...token, accessToken: token.authenticationToken, rawNonce };
    }
    const token = await AccessToken.getCurrentAccessToken();
    return token && { ...token, accessToken: token.accessToken };
  },
  logOut: async () => LoginManager.logOut(),
};

export const appleKit: AppleKit = {
  logIn: () =>
    appleAuth.performRequest({
      requestedOperation: appleAuth.Operation.LOGIN,
      requestedScopes: [appleAuth.Scope.EMAIL, appleAuth.Scope.FULL_NAME],
    }),
  isAuthorized: async (user) =>
    (await appleAuth.getCredentialStateForUser(user)) === appleAuth.State.AUTHORIZED,
};
