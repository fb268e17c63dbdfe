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
  // Stops messages for the old member if the session ended without a logout. If a new member has
  // signed in, the messages may already be hers.
  if (!firebaseServices.auth().currentUser) stopMessages();
}
