import notifee, {
  AndroidImportance,
  AndroidStyle,
  AuthorizationStatus,
  EventType,
  type Event,
} from 'react-native-notify-kit';

import type { LocalNotifications, NotificationPermission } from './localNotifications.types';

/** The sound file without its extension. A change only affects new notification channels. */
const SOUND = 'custom';

const permissions: Record<AuthorizationStatus, NotificationPermission> = {
  [AuthorizationStatus.AUTHORIZED]: 'granted',
  [AuthorizationStatus.PROVISIONAL]: 'granted',
  [AuthorizationStatus.DENIED]: 'denied',
  [AuthorizationStatus.NOT_DETERMINED]: 'unavailable',
};

export const localNotifications: LocalNotifications = {
  onPress(listener) {
    const report = ({ type, detail }: Event) => {
      const data = detail.notification?.data?.notice;
      if (type === EventType.PRESS && typeof data === 'string') listener(data);
    };
    notifee.onForegroundEvent(report);
    notifee.onBackgroundEvent(async (event) => report(event));
  },
  async createChannel(id) {
    await notifee.createChannel({
      id,
      name: id,
      vibration: true,
      importance: AndroidImportance.HIGH,
      sound: SOUND,
    });
  },
  async show({ channelId, title, body, vibrate, largeIconUrl, bigPictureUrl, data }) {
    await notifee.displayNotification({
      title,
      body,
      data: { notice: data },
      android: {
        channelId,
        smallIcon: 'notification_icon',
        importance: AndroidImportance.HIGH,
        sound: SOUND,
        pressAction: { id: 'default' },
        ...(vibrate && { vibrationPattern: [300, 500] }),
        ...(largeIconUrl && { largeIcon: largeIconUrl }),
        ...(bigPictureUrl && { style: { type: AndroidStyle.BIGPICTURE, picture: bigPictureUrl } }),
      },
    });
  },
  async getPermission() {
    return permissions[(await notifee.getNotificationSettings()).authorizationStatus];
  },
  async requestPermission() {
    return permissions[(await notifee.requestPermission()).authorizationStatus];
  },
  cancelAll: () => notifee.cancelAllNotifications(),
};
