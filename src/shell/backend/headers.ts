import { firebaseServices } from '@/shell/platform/firebase';

/** Headers for the platform's backend: the previewer's name and, if signed in, the user's token. */
export async function firebaseAuthGetIdTokenToPutOnHeaders(): Promise<Record<string, string>> {
  const token = await firebaseServices.auth().currentUser?.getIdToken();
  return {
    ...(token && { authorization: `Bearer ${token}` }),
    'custom-origin': 'CorvanePreviewer',
  };
}
