import {
  sendEmailVerification,
  sendPasswordResetEmail,
  signInWithCustomToken,
  signInWithEmailAndPassword,
  signOut,
  type User,
} from 'firebase/auth';

import { stringDecodeAsBase64 } from '@/shell/backend/base64';

import {
  buildAppTokens,
  MAIN_TOKEN_KEY,
  requestEncodedToken,
  type SessionServices,
} from './appTokens';

export interface NewAccount {
  name: string;
  email: string;
  password: string;
  phone: string;
}

export interface SignInSessionServices extends SessionServices {
  /**
   * Runs after a developer has signed in to the previewer, the app in which shops are tried out, and
   * after each attempt to restore her session from storage. `user` is null if the attempt failed.
   */
  finishLogin: (user: User | null) => Promise<void>;
  setAuthUser: (variables: Record<string, unknown>) => Promise<unknown>;
  getI18nLocale: () => string;
}

const checkAccount = ({ name, email, password }: NewAccount) => {
  if (name.length < 4) throw new Error('The name is invalid');
  if (!email) throw new Error('An email is required');
  if (password.length < 6) throw new Error('The password is invalid');
};

/** Lets developers switch between their own account and their accounts in the apps they build. */
export function buildSignInSession(services: SignInSessionServices) {
  const { auth, storage } = services;
  const tokens = buildAppTokens(services);

  const leave = async () => {
    if (auth().currentUser) await signOut(auth());
  };

  const signInAgain = (token: string) => signInWithCustomToken(auth(), stringDecodeAsBase64(token));

  const finish = async () => {
    const user = auth().currentUser;
    const token = user && (await requestEncodedToken(services));
    if (token) await storage.setItem(MAIN_TOKEN_KEY, token);
    await services.finishLogin(user);
    return auth().currentUser;
  };

  const loginWith = (signIn: () => Promise<unknown>) => async () => {
    await signIn();
    return finish();
  };

  const rendererEmailLogin = (email: string, password: string) =>
    loginWith(() => signInWithEmailAndPassword(auth(), email, password))();

  return {
    saveClientAppTokenInPreviewer: tokens.saveClientAppTokenInPreviewer,
    removeAppToken: tokens.removeAppToken,
    loginWith,
    rendererEmailLogin,

    async loadMainAuthSession() {
      await leave();
      try {
        const token = await storage.getItem(MAIN_TOKEN_KEY);
        if (token) await signInAgain(token);
      } catch {
        await leave(); // an expired token counts as signed out
      }
      return finish();
    },

    async loadApplicationSession(appId: string) {
      try {
        const token = await tokens.getAppToken(appId);
        await (token ? signInAgain(token) : signOut(auth()));
      } catch {
        await leave();
      }
    },

    sendPasswordReset: (email: string) => sendPasswordResetEmail(auth(), email),

    async rendererEmailSignUp(account: NewAccount) {
      checkAccount(account);
      const result = (await services.setAuthUser({
        ...account,
        platform: 'mobile',
        typeLogIn: 'Email',
        locale: services.getI18nLocale(),
      })) as { data?: { authUserCreate?: unknown } } | undefined;
      if (result?.data?.authUserCreate !== true) return null;
      const user = await rendererEmailLogin(account.email, account.password);
      if (user) await sendEmailVerification(user);
      return user;
    },
  };
}
