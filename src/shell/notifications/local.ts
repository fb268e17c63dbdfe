import { buildSettings } from '@/shell/buildSettings';
import { buildListeners } from '@/shell/listeners';
import { localNotifications } from '@/shell/platform/localNotifications';
import { platformOS } from '@/shell/platform/platformOS';
import { textOrNothing } from '@/shell/textForms';
import { valueIsString, type UnknownRecord } from '@/shell/values';

import { parseNotice } from './notice';

const { notificationChannelId: channelId } = buildSettings;
const { listen, notify } = buildListeners<UnknownRecord>();

/** `addOnNotificationListener` adds a listener that gets the notice of each tapped notification. */
const handle = { addOnNotificationListener: listen };

let isSetUp = false;

/** Sets up local notifications on the first call. */
export function localNotificationsGetInitial() {
  if (isSetUp) return handle;
  isSetUp = true;
  localNotifications.onPress((text) => {
    const notice = parseNotice(text);
    if (notice) notify(notice);
  });
  if (platformOS === 'android') {
    localNotifications.createChannel(channelId).catch((error) => console.error(error));
  }
  return handle;
}

const addressOf = (value: unknown) => (valueIsString(value) ? value : undefined);

export const showNotification = (notice: UnknownRecord) =>
  localNotifications.show({
    channelId,
    title: textOrNothing(notice.title),
    body: textOrNothing(notice.body),
    vibrate: !!notice.vibrate,
    largeIconUrl: addressOf(notice.largeIconUrl),
    bigPictureUrl: addressOf(notice.bigPictureUrl),
    data: JSON.stringify(notice),
  });
