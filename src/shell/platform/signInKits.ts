import { appleAuth } from '@invertase/react-native-apple-authentication';
import { GoogleSignin, statusCodes } from '@react-native-google-signin/google-signin';
import { AccessToken, LoginManager } from 'react-native-fbsdk-next';

import { buildSettings } from '@/shell/buildSettings';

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
    // The kit answers a cancelled sign-in, where all else that goes wrong fails.
    const cancelled = new Error('The sign-in was cancelled');
    throw Object.assign(cancelled, { code: statusCodes.SIGN_IN_CANCELLED });
  },
  revokeAccess: async () => void (await GoogleSignin.revokeAccess()),
  signOut: async () => void (await GoogleSignin.signOut()),
};

export const facebookKit: FacebookKit = {
  logIn: (permissions) => LoginManager.logInWithPermissions(permissions),
  async getCurrentAccessToken() {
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
