import { Camera, type PermissionResponse } from 'expo-camera';

import type { FindCameraDevice, RequestPermission } from './devices.types';

const statusOf = ({ granted, status }: PermissionResponse) => {
  if (granted) return 'granted';
  return String(status) === 'undetermined' ? 'not-determined' : 'denied';
};

export const requestCameraPermission: RequestPermission = async () =>
  statusOf(await Camera.requestCameraPermissionsAsync());
export const requestMicrophonePermission: RequestPermission = async () =>
  statusOf(await Camera.requestMicrophonePermissionsAsync());

/** Expo takes the zoom as a share of the camera's range. This made-up range gives it ten steps. */
export const findCameraDevice: FindCameraDevice = (id) => ({ id, minZoom: 1, maxZoom: 11 });
