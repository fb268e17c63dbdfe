import { firebaseServices } from '@/shell/platform/firebase';

/**
 * Headers for requests to the backend of the previewer, an app in which developers try out shops.
 * They include the ID token if somebody is signed in.
 */
export async function firebaseAuthGetIdTokenToPutOnHeaders(): Promise<Record<string, string>> {
  const token = await firebaseServices.auth().currentUser?.getIdToken();
  return {
    ...(token && { authorization: `Bearer ${token}` }),
    'custom-origin': 'CorvanePreviewer',
  };
}
