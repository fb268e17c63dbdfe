import { reload } from 'firebase/auth';

import { clientConfig } from '@/shell/backend/clientConfig';
import { httpClient } from '@/shell/httpClient';
import { firebaseServices } from '@/shell/platform/firebase';

const previewServerAddress = (path: string) => clientConfig.getServicesUrls().graphql + path;

/** Used in preview builds, whose accounts are stored on the preview server. */
export async function checkInLocalIfUserEmailVerified(userUid: string, clientProjectId: string) {
  const url = previewServerAddress('/previewer/auth/checkUserEmailIsVerified');
  return (await httpClient.get(url, { params: { userUid, clientProjectId } })).data;
}

export async function sendEmailToValidateEmail(
  userUid: string,
  userEmail: string,
  clientProjectId: string,
  clientAppId: string,
) {
  const url = previewServerAddress('/previewer/auth/sendEmailToValidateEmail');
  return (await httpClient.post(url, { userUid, userEmail, clientProjectId, clientAppId })).data;
}

function currentUser() {
  const user = firebaseServices.auth().currentUser;
  if (!user) throw new Error('Not user found');
  return user;
}

/** Members who only sign in through a provider such as Google count as verified. */
export async function checkInHostIfAuthUserEmailIsValidated() {
  const before = firebaseServices.auth().currentUser;
  if (before) await reload(before);
  const { emailVerified, providerData } = currentUser();
  return emailVerified || !providerData.some(({ providerId }) => providerId === 'password');
}

export const checkIfIsLoggedIn = () => firebaseServices.auth().currentUser !== null;

export const requestToken = async () => currentUser().getIdToken();
