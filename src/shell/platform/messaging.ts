import { getApps } from '@react-native-firebase/app';
import {
  deleteToken,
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

/** A build for a local cloud may lack the Firebase project's file: nobody sends it messages. */
const isReachable = getApps().length > 0;

export const messaging: Messaging = {
  hasPermission: async () => hasPermission(getMessaging()),
  requestPermission: async () =>
    requestPermission(getMessaging(), { alert: true, sound: true, announcement: true }),
  getToken: async () => getToken(getMessaging()),
  deleteToken: async () => deleteToken(getMessaging()),
  registerDeviceForRemoteMessages: async () => registerDeviceForRemoteMessages(getMessaging()),
  onMessage: (handler) =>
    isReachable
      ? onMessage(getMessaging(), async (message) => void handler(message))
      : () => undefined,
  setBackgroundMessageHandler(handler) {
    if (isReachable) setBackgroundMessageHandler(getMessaging(), handler);
  },
};
