import { firebaseServices } from '@/shell/platform/firebase';
import { localNotifications } from '@/shell/platform/localNotifications';

import { removeMessagePushNotification } from './stored';

/** Stops messages about this member's orders, because somebody else may use the phone next. */
export function stopMessages() {
  firebaseServices
    .messaging()
    .deleteToken()
    .catch(() => undefined); // the next connection tries again
}

/** Removes stored messages and notifications, so that the next member cannot open them. */
export function forgetMessages() {
  void removeMessagePushNotification();
  localNotifications.cancelAll().catch((error) => console.error(error));
  // If nobody is signed in, the session ended without a logout and the old token is still valid.
  // Otherwise the token may already belong to the new member.
  if (!firebaseServices.auth().currentUser) stopMessages();
}
