import { OAuthProvider, signInWithCredential } from 'firebase/auth';

import { firebaseServices } from '@/shell/platform/firebase';
import { appleKit } from '@/shell/platform/signInKits';

export async function signInToFirebaseWithApple() {
  const { user, identityToken, nonce } = await appleKit.logIn();
  if (!(await appleKit.isAuthorized(user))) throw new Error('AUTH NOT AUTHORIZED');
  if (!identityToken) throw new Error('NO IDENTITY TOKEN FOUND');
  const provider = new OAuthProvider('apple.com');
  const credential = provider.credential({ idToken: identityToken, rawNonce: nonce });
  await signInWithCredential(firebaseServices.auth(), credential);
}
