import { firebaseServices } from '@/shell/platform/firebase';

/** Marks a request as the previewer's and, with somebody signed in, as theirs. */
export async function firebaseAuthGetIdTokenToPutOnHeaders(): Promise<Record<string, string>> {
  const token = await firebaseServices.auth().currentUser?.getIdToken();
  return {
    ...(token && { authorization: `Bearer ${token}` }),
    'custom-origin': 'CorvanePreviewer',
  };
}
