import { firebaseServices } from '@/shell/platform/firebase';
import { localNotifications } from '@/shell/platform/localNotifications';

import { removeMessagePushNotification } from './stored';

/** Stops messages about this member's orders, because somebody else may use the phone next. */
export function stopMessages() {
  firebaseServices
    .messaging()
    .deleteToken()
    .catch(() => undefined); // `messaging` retries when the phone is back online
}

/** Removes stored messages and notifications, so that the next member cannot open them. */
export function forgetMessages() {
  void removeMessagePushNotification();
  localNotifications.cancelAll().catch((error) => console.error(error));
  // Stops messages for the old member if her session ended without a logout. Skips this if a new
  // member has already signed in, because it could stop her messages, too.
  if (!firebaseServices.auth().currentUser) stopMessages();
}
