export interface LocalNotification {
  channelId: string;
  title: string;
  body: string;
  vibrate: boolean;
  largeIconUrl?: string;
  bigPictureUrl?: string;
  /** Passed to the `onPress` listener when the shopper taps the notification. */
  data: string;
}

export type NotificationPermission = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited';

/** Notifications that the app itself shows. */
export interface LocalNotifications {
  /** To be called once, at the start: later calls replace the listener. */
  onPress(listener: (data: string) => void): void;
  /** Creates a notification channel. Without one, Android shows no notifications. */
  createChannel(id: string): Promise<void>;
  show(notification: LocalNotification): Promise<void>;
  getPermission(): Promise<NotificationPermission>;
  requestPermission(): Promise<NotificationPermission>;
  cancelAll(): Promise<void>;
}
