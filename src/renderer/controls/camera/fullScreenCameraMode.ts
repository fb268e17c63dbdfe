import type { FullScreenCameraCallbacks } from '@/shell/appState/state';

export enum FullScreenCameraMode {
  TAKING_PHOTO,
  RECORDING_VIDEO,
  SCANNING_CODE,
  NO_OPTION,
}

export enum FullScreenCameraRecordingState {
  RECORDING,
  READY,
}

/** Derives the mode from the callbacks that the camera was opened with. */
export function fullScreenCameraModeOf(callbacks: FullScreenCameraCallbacks) {
  if (callbacks.onTakePicture) return FullScreenCameraMode.TAKING_PHOTO;
  if (callbacks.onStartRecord || callbacks.onStopRecord) {
    return FullScreenCameraMode.RECORDING_VIDEO;
  }
  return callbacks.onQRCodeRead || callbacks.onBarCodeRead
    ? FullScreenCameraMode.SCANNING_CODE
    : FullScreenCameraMode.NO_OPTION;
}
