import AsyncStorage from '@react-native-async-storage/async-storage';
import { addEventListener } from '@react-native-community/netinfo';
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

/** False in builds without a Firebase configuration file. They receive no messages. */
const isReachable = getApps().length > 0;

/** Storage key, set while the messaging token must still be deleted, which needs a connection. */
const DELETION_IS_DUE = 'messageTokenIsOwed';

async function deleteOldToken() {
  if (!(await AsyncStorage.getItem(DELETION_IS_DUE))) return;
  await deleteToken(getMessaging());
  await AsyncStorage.removeItem(DELETION_IS_DUE);
}
if (isReachable) {
  addEventListener(({ isConnected }) => {
    if (isConnected) deleteOldToken().catch(() => undefined); // the next connection tries again
  });
}

export const messaging: Messaging = {
  hasPermission: async () => hasPermission(getMessaging()),
  requestPermission: async () =>
    requestPermission(getMessaging(), { alert: true, sound: true, announcement: true }),
  async getToken() {
    await deleteOldToken();
    return getToken(getMessaging());
  },
  async deleteToken() {
    await AsyncStorage.setItem(DELETION_IS_DUE, 'yes');
    await deleteOldToken();
  },
  registerDeviceForRemoteMessages: async () => registerDeviceForRemoteMessages(getMessaging()),
  onMessage: (handler) =>
    isReachable
      ? onMessage(getMessaging(), async (message) => void handler(message))
      : () => undefined,
  setBackgroundMessageHandler(handler) {
    if (isReachable) setBackgroundMessageHandler(getMessaging(), handler);
  },
};
