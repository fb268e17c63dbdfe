import { FacebookAuthProvider, OAuthProvider, signInWithCredential } from 'firebase/auth';

import { firebaseServices } from '@/shell/platform/firebase';
import { facebookKit } from '@/shell/platform/signInKits';
import type { FacebookAccessToken } from '@/shell/platform/signInKits.types';

/** The name of the error for a login that the member has cancelled. */
export const FACEBOOK_LOGIN_CANCELLED = 'FACEBOOK:LOGIN:CANCELLED';

const credentialOf = ({ accessToken, rawNonce }: FacebookAccessToken) =>
  rawNonce
    ? new OAuthProvider('facebook.com').credential({ idToken: accessToken, rawNonce })
    : FacebookAuthProvider.credential(accessToken);

export async function signInToFirebaseWithFacebook() {
  const { isCancelled } = await facebookKit.logIn(['public_profile', 'email']);
  if (isCancelled) {
    const cancelled = new Error('USER CANCELLED FACEBOOK LOGIN');
    cancelled.name = FACEBOOK_LOGIN_CANCELLED;
    throw cancelled;
  }
  const token = await facebookKit.getCurrentAccessToken();
  if (!token) throw new Error('NO TOKEN DATA FOUND WHEN LOGIN WITH FACEBOOK');
  await signInWithCredential(firebaseServices.auth(), credentialOf(token));
  // Firebase has its own session now, so Facebook's is no longer needed. Errors do no harm.
  facebookKit.logOut().catch(() => undefined);
  return token;
}
