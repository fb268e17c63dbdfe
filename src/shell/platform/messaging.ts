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

/** False in builds without the Firebase project's file, which receive no messages. */
const isReachable = getApps().length > 0;

const OWED = 'messageTokenIsOwed';

/** Deletes the messaging token if that is still due. Only works with a connection. */
async function giveTokenBack() {
  if (!(await AsyncStorage.getItem(OWED))) return;
  await deleteToken(getMessaging());
  await AsyncStorage.removeItem(OWED);
}
if (isReachable) {
  addEventListener(({ isConnected }) => {
    if (isConnected) giveTokenBack().catch(() => undefined); // the next connection tries again
  });
}

export const messaging: Messaging = {
  hasPermission: async () => hasPermission(getMessaging()),
  requestPermission: async () =>
    requestPermission(getMessaging(), { alert: true, sound: true, announcement: true }),
  async getToken() {
    await giveTokenBack();
    return getToken(getMessaging());
  },
  async deleteToken() {
    await AsyncStorage.setItem(OWED, 'yes');
    await giveTokenBack();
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
