import {
  getMessaging,
  getToken,
  hasPermission,
  onMessage,
  registerDeviceForRemoteMessages,
  requestPermission,
  setBackgroundMessageHandler,
} from '@react-native-firebase/messaging';

import type { Messaging } from './messaging.types';

export type { Messaging };

export const messaging: Messaging = {
  hasPermission: () => hasPermission(getMessaging()),
  requestPermission: () =>
    requestPermission(getMessaging(), { alert: true, sound: true, announcement: true }),
  getToken: () => getToken(getMessaging()),
  registerDeviceForRemoteMessages: () => registerDeviceForRemoteMessages(getMessaging()),
  onMessage: (handler) => onMessage(getMessaging(), async (message) => void handler(message)),
  setBackgroundMessageHandler: (handler) => setBackgroundMessageHandler(getMessaging(), handler),
};
