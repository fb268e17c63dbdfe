import { flatAppUser } from '@/processor/appUser';
import type { Processor } from '@/processor/types';

interface Authentication {
  projectId: string;
  appId: string;
  processor: Processor;
  optionalUserValues?: { name?: string; phone?: string } | null;
}

/** Records who has signed in as a member of this app, then loads the member's data. */
export async function clientAppOnAuthenticated(authentication: Authentication) {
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
  await processor.root.loadFirebaseUserInfo();
}
