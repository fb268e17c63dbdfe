import { firebaseServices } from '@/shell/platform/firebase';

/** Headers for requests to the previewer's backend. They include the token of a signed-in user. */
export async function firebaseAuthGetIdTokenToPutOnHeaders(): Promise<Record<string, string>> {
  const token = await firebaseServices.auth().currentUser?.getIdToken();
  return {
    ...(token && { authorization: `Bearer ${token}` }),
    'custom-origin': 'CorvanePreviewer',
  };
}
