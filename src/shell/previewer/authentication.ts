import { signOut, type User } from 'firebase/auth';

import { APP_TOKENS_KEY, MAIN_TOKEN_KEY } from '@/shell/auth/appTokens';
import { buildSignInSession, type SignInSessionServices } from '@/shell/auth/buildSignInSession';

import type { PreviewerAuthentication } from './PreviewerContext';

interface PreviewerAuthenticationServices extends Omit<SignInSessionServices, 'finishLogin'> {
  setAuthUserLocale: () => Promise<unknown>;
  setRendererCurrentUser: (user: User) => void;
  signInToFirebaseWithGoogle: () => Promise<unknown>;
  signInToFirebaseWithFacebook: () => Promise<unknown>;
  googleSignOut: () => Promise<unknown>;
}

/** Sign-in functions for the previewer, an app in which developers try out shops. */
export function buildPreviewerAuthentication(
  services: PreviewerAuthenticationServices,
): PreviewerAuthentication {
  const { auth, storage } = services;
  const session = buildSignInSession({
    ...services,
    async finishLogin(user) {
      if (user) services.setRendererCurrentUser(user);
      await services.setAuthUserLocale();
    },
  });
  return {
    ...session,
    rendererGoogleLogin: session.loginWith(services.signInToFirebaseWithGoogle),
    rendererFacebookLogin: session.loginWith(services.signInToFirebaseWithFacebook),
    renderForgotPassword: session.sendPasswordReset,
    async rendererLogOut() {
      if (await storage.getItem(APP_TOKENS_KEY)) await storage.removeItem(APP_TOKENS_KEY);
      await storage.removeItem(MAIN_TOKEN_KEY);
      await services.googleSignOut().catch(() => undefined); // there may be no Google account
      await signOut(auth());
    },
  };
}
