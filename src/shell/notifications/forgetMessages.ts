import { localNotifications } from '@/shell/platform/localNotifications';

import { removeMessagePushNotification } from './stored';

/** What was meant for one member must not run for the next one at the phone. */
export function forgetMessages() {
  void removeMessagePushNotification();
  localNotifications.cancelAll().catch((error) => console.error(error));
}
