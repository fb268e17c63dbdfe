import { firebaseServices } from '@/shell/platform/firebase';
import { localNotifications } from '@/shell/platform/localNotifications';
import { MessagingPermission } from '@/shell/platform/messaging.types';
import { platformOS } from '@/shell/platform/platformOS';

export async function requestNotificationsPermissionIfNotGranted() {
  if (platformOS !== 'android') return;
  if ((await localNotifications.getPermission()) === 'granted') return;
  if ((await localNotifications.requestPermission()) === 'granted') return;
  throw new Error('Notifications permission not granted');
}

/** Asks for permission to show both local notifications and Firebase messages. */
export async function requestPermission() {
  await requestNotificationsPermissionIfNotGranted();
  await localNotifications.requestPermission();
  const permission = await firebaseServices.messaging().requestPermission();
  const { AUTHORIZED, PROVISIONAL } = MessagingPermission;
  if (permission !== AUTHORIZED && permission !== PROVISIONAL) {
    throw new Error('User has no permission to use cloud messaging');
  }
}

export const getToken = () => firebaseServices.messaging().getToken();
