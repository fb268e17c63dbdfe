import { GoogleAuthProvider, signInWithCredential } from 'firebase/auth';

import { firebaseServices } from '@/shell/platform/firebase';
import { googleKit } from '@/shell/platform/signInKits';

/** Always asks which account to use, because somebody else may have the phone now. */
export async function signInToFirebaseWithGoogle() {
  googleKit.configure();
  if (!(await googleKit.hasPlayServices())) {
    throw new Error('Application should have play services enabled');
  }
  await googleKit.revokeAccess().catch(() => undefined); // there may be nothing to revoke
  if (await googleKit.isSignedIn()) await googleKit.signOut();
  const account = await googleKit.signIn();
  const credential = GoogleAuthProvider.credential(account.idToken);
  await signInWithCredential(firebaseServices.auth(), credential);
  await googleKit.signOut();
  return account;
}
