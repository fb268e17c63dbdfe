import type { CameraDevice, CameraPosition, PermissionStatus } from './types';

export type RequestPermission = () => Promise<PermissionStatus>;

/** Nothing on a device without a camera. */
export type FindCameraDevice = (position: CameraPosition) => CameraDevice | undefined;
