import { buildSettings } from '@/shell/buildSettings';
import type { RemoteMessage } from '@/shell/platform/messaging.types';

import { readNotice } from './notice';
import { setMessagePushNotification } from './stored';

/**
 * Stores the process that a background message asks for. The system shows the notification itself.
 * Ignores `isOpenRemote` messages, because they only start a process if the app is open.
 */
export async function backgroundMessageHandler(message: RemoteMessage) {
  const notice = readNotice(message, buildSettings);
  if (notice && !notice.isOpenRemote) await setMessagePushNotification(notice);
}
