import type { CameraDevice, CameraPosition, PermissionStatus } from './types';

export type RequestPermission = () => Promise<PermissionStatus>;

/** Returns undefined if the device has no camera. */
export type FindCameraDevice = (position: CameraPosition) => CameraDevice | undefined;
