import { firebaseServices } from '@/shell/platform/firebase';
import { localNotifications } from '@/shell/platform/localNotifications';

import { removeMessagePushNotification } from './stored';

/** Whoever uses the phone next must not hear of the member's orders. */
export function stopMessages() {
  firebaseServices
    .messaging()
    .deleteToken()
    .catch(() => undefined); // the next connection tries again
}

/** What was meant for one member must not run for the next one at the phone. */
export function forgetMessages() {
  void removeMessagePushNotification();
  localNotifications.cancelAll().catch((error) => console.error(error));
  // a session that ended by itself; who has signed in is reached in this way by now
  if (!firebaseServices.auth().currentUser) stopMessages();
}
