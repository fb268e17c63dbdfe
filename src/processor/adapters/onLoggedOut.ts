import { removeAppToken } from '@/shell/auth/session';
import { stopMessages } from '@/shell/notifications/forgetMessages';
import { facebookKit, googleKit } from '@/shell/platform/signInKits';

/** Ends the sessions of the kits too, so that the next sign-in asks for an account again. */
export async function onLoggedOut(appId: string) {
  stopMessages();
  if (await googleKit.isSignedIn()) {
    googleKit.configure(); // the account may be left from an earlier start of the app
    await googleKit.signOut();
  }
  if (await facebookKit.getCurrentAccessToken()) await facebookKit.logOut();
  await removeAppToken(appId);
}
