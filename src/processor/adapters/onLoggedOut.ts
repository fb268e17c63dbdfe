import { removeAppToken } from '@/shell/auth/session';
import { stopMessages } from '@/shell/notifications/forgetMessages';
import { facebookKit, googleKit } from '@/shell/platform/signInKits';

/** Also signs out of Google and Facebook, so that the next sign-in asks for an account again. */
export async function onLoggedOut(appId: string) {
  stopMessages();
  if (await googleKit.isSignedIn()) {
    googleKit.configure(); // `signOut` needs this if the app has restarted since the sign-in
    await googleKit.signOut();
  }
  if (await facebookKit.getCurrentAccessToken()) await facebookKit.logOut();
  await removeAppToken(appId);
}
