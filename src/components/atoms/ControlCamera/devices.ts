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

/** Expo does not report the camera's zoom range. This made-up range gives the zoom ten steps. */
export const findCameraDevice: FindCameraDevice = (id) => ({ id, minZoom: 1, maxZoom: 11 });
