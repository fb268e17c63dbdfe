import type { User } from 'firebase/auth';

import { ApplicationStoreActionTypes } from '@/shell/applicationStore/actions';
import { applicationStore } from '@/shell/applicationStore/store';
import { clientConfig } from '@/shell/backend/clientConfig';
import { firebaseAuthGetIdTokenToPutOnHeaders } from '@/shell/backend/headers';
import { httpClient } from '@/shell/httpClient';
import { firebaseServices } from '@/shell/platform/firebase';
import { localNotifications } from '@/shell/platform/localNotifications';
import { getLanguageLocale } from '@/shell/platform/locale';
import { MessagingPermission } from '@/shell/platform/messaging.types';
import { platformOS } from '@/shell/platform/platformOS';
import { deviceStorage } from '@/shell/storage';
import { valueIsRecord } from '@/shell/values';

import { buildSignInSession } from './buildSignInSession';
import { signInToFirebaseWithApple } from './signInToFirebaseWithApple';
import { signInToFirebaseWithFacebook } from './signInToFirebaseWithFacebook';
import { signInToFirebaseWithGoogle } from './signInToFirebaseWithGoogle';

/** Loaded lazily, because the GraphQL client is large and only developers need it, not shoppers. */
export const loadPlatformAccount = async () =>
  (await import('@/shell/previewer/PreviewerServices')).platformAccount;

export const getI18nLocale = getLanguageLocale;

export const setRendererCurrentUser = (user: User | null) =>
  void applicationStore.dispatch({
    type: ApplicationStoreActionTypes.SET_RENDERER_CURRENT_USER,
    payload: user,
  });

export async function corvaneRequestToMainServer(locale: string) {
  const address = `${clientConfig.getServicesUrls().graphql}/previewer/user.reportLocale`;
  const headers = await firebaseAuthGetIdTokenToPutOnHeaders();
  await httpClient.post(address, { locale }, { headers });
}

/**
 * Asks the developer for permission to show notifications, and sends the phone's messaging token to
 * the backend. Does nothing if the developer has already answered.
 */
async function reportMessagingToken() {
  const messaging = firebaseServices.messaging();
  if ((await messaging.hasPermission()) !== MessagingPermission.NOT_DETERMINED) return;
  let token: string | null = null;
  try {
    await localNotifications.requestPermission();
    const answer = await messaging.requestPermission();
    const isAllowed = [MessagingPermission.AUTHORIZED, MessagingPermission.PROVISIONAL];
    if (isAllowed.includes(answer)) token = await messaging.getToken();
  } catch {
    // Continues without a token. The backend then sends no messages to this phone.
  }
  const { authUserMessagingTokenRequest } = await loadPlatformAccount();
  await authUserMessagingTokenRequest({ token, platform: platformOS });
}

const session = buildSignInSession({
  storage: deviceStorage,
  functions: firebaseServices.functions,
  auth: firebaseServices.auth,
  setAuthUser: async (account) => (await loadPlatformAccount()).authUserCreate()(account),
  getI18nLocale,
  async finishLogin(user) {
    if (user) await reportMessagingToken();
    setRendererCurrentUser(user);
    await corvaneRequestToMainServer(getI18nLocale());
  },
});

export const { saveClientAppTokenInPreviewer, removeAppToken } = session;

/** Sign-in functions for the previewer, an app in which developers try out shops. */
export const rendererAuthSession = {
  ...session,
  rendererGoogleLogin: session.loginWith(signInToFirebaseWithGoogle),
  rendererFacebookLogin: session.loginWith(signInToFirebaseWithFacebook),
  rendererAppleLogin: session.loginWith(signInToFirebaseWithApple),
  async renderForgotPassword(email: string) {
    try {
      await session.sendPasswordReset(email);
      return { status: true };
    } catch (error) {
      const message = valueIsRecord(error) ? error.message : error;
      return { status: false, messageError: String(message) };
    }
  },
};
