import { buildSettings } from '@/shell/buildSettings';
import { localNotifications } from '@/shell/platform/localNotifications';
import { platformOS } from '@/shell/platform/platformOS';
import { textOrNothing } from '@/shell/textForms';
import { valueIsString, type UnknownRecord } from '@/shell/values';

import { parseNotice } from './notice';

type PressListener = (notice: UnknownRecord) => void;

const { notificationChannelId: channelId } = buildSettings;
let listeners: PressListener[] = [];

const handle = {
  /** Calls the listener when a notification is tapped, with the notice that it shows. */
  addOnNotificationListener(listener: PressListener) {
    listeners = [...listeners, listener];
    return () => {
      listeners = listeners.filter((one) => one !== listener);
    };
  },
};

let isSetUp = false;

/** Sets up local notifications on the first call. */
export function localNotificationsGetInitial() {
  if (isSetUp) return handle;
  isSetUp = true;
  localNotifications.onPress((text) => {
    const notice = parseNotice(text);
    if (notice) listeners.forEach((listener) => listener(notice));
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
