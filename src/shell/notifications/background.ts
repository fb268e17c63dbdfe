import { buildSettings } from '@/shell/buildSettings';
import type { RemoteMessage } from '@/shell/platform/messaging.types';

import { readNotice } from './notice';
import { setMessagePushNotification } from './stored';

/** Nothing is shown here: the system does that. Silent messages for an open app are lost. */
export async function backgroundMessageHandler(message: RemoteMessage) {
  const notice = readNotice(message, buildSettings);
  if (notice && !notice.isOpenRemote) await setMessagePushNotification(notice);
}
