import { flatAppUser } from '@/processor/appUser';
import type { Processor } from '@/processor/types';
import { REQUEST_TIMEOUT, withTimeout } from '@/shell/async';

interface Authentication {
  projectId: string;
  appId: string;
  processor: Processor;
  optionalUserValues?: { name?: string; phone?: string } | null;
}

/** Saves the signed-in account as a member of this app. */
export async function saveSignedInMember(authentication: Authentication) {
  const { projectId, appId, processor, optionalUserValues } = authentication;
  const { firebase, cloud } = processor.root;
  const { currentUser } = firebase.auth();
  if (!currentUser) throw new Error('User is not loged');
  const { email, displayName, phoneNumber } = flatAppUser(currentUser);
  if (!email) throw new Error('User has no email');
  await cloud.saveMemberData({
    email,
    name: optionalUserValues?.name || displayName || 'User name',
    phone: optionalUserValues?.phone || phoneNumber || null,
    projectId,
    appId,
    uid: currentUser.uid,
  });
}

/** Runs after a sign-in: saves the member's record, then loads her data from it. */
export async function clientAppOnAuthenticated(authentication: Authentication) {
  await saveSignedInMember(authentication);
  await withTimeout(REQUEST_TIMEOUT, authentication.processor.root.loadFirebaseUserInfo());
}
