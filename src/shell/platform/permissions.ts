import { PermissionsAndroid, Platform } from 'react-native';

import type { RequestPermission, RequestPermissions } from './permissions.types';

const { PERMISSIONS, RESULTS } = PermissionsAndroid;

export const requestPermission: RequestPermission = async (permission, rationale) =>
  Platform.OS !== 'android' ||
  (await PermissionsAndroid.request(PERMISSIONS[permission], rationale)) === RESULTS.GRANTED;

export const requestPermissions: RequestPermissions = async (permissions) => {
  if (Platform.OS !== 'android') return;
  await PermissionsAndroid.requestMultiple(permissions.map((name) => PERMISSIONS[name]));
};
