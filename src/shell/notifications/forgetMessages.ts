import { localNotifications } from '@/shell/platform/localNotifications';
import { messaging } from '@/shell/platform/messaging';

import { removeMessagePushNotification } from './stored';

/** What is meant for one member must neither reach the next one at the phone nor run there. */
export function forgetMessages() {
  messaging.deleteToken().catch(() => undefined); // the next connection tries again
  void removeMessagePushNotification();
  localNotifications.cancelAll().catch((error) => console.error(error));
}
