import { FacebookAuthProvider, signInWithCredential } from 'firebase/auth';

import { firebaseServices } from '@/shell/platform/firebase';
import { facebookKit } from '@/shell/platform/signInKits';

/** By this name the sign-in kind tells a cancelled log-in from a failed one. */
export const FACEBOOK_LOGIN_CANCELLED = 'FACEBOOK:LOGIN:CANCELLED';

export async function signInToFirebaseWithFacebook() {
  const { isCancelled } = await facebookKit.logIn(['public_profile', 'email']);
  if (isCancelled) {
    const cancelled = new Error('USER CANCELLED FACEBOOK LOGIN');
    cancelled.name = FACEBOOK_LOGIN_CANCELLED;
    throw cancelled;
  }
  const token = await facebookKit.getCurrentAccessToken();
  if (!token) throw new Error('NO TOKEN DATA FOUND WHEN LOGIN WITH FACEBOOK');
  const credential = FacebookAuthProvider.credential(token.accessToken);
  await signInWithCredential(firebaseServices.auth(), credential);
  facebookKit.logOut().catch(() => undefined); // the member is signed in either way
  return token;
}
