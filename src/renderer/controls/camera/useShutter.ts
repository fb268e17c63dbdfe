import { useRef, useState } from 'react';

import type { ControlCameraHandle } from '@/components/atoms/ControlCamera/types';
import { useAppStateDispatch } from '@/renderer/events/appStateHooks';
import { AppStateConstants } from '@/shell/appState/constants';
import type { FullScreenCameraCallbacks } from '@/shell/appState/state';

import { FullScreenCameraMode, FullScreenCameraRecordingState } from './fullScreenCameraMode';

const { READY, RECORDING } = FullScreenCameraRecordingState;

/** Handles the button that takes a photo, or starts and stops a video. */
export function useShutter(mode: FullScreenCameraMode, callbacks: FullScreenCameraCallbacks) {
  const dispatch = useAppStateDispatch();
  const camera = useRef<ControlCameraHandle>(null);
  const isTakingPhoto = useRef(false);
  const [recordingState, setRecordingState] = useState(READY);

  const takePhoto = async (ready: ControlCameraHandle) => {
    // Ignores presses while a photo is being taken. Otherwise the flow would get two photos.
    if (isTakingPhoto.current) return;
    isTakingPhoto.current = true;
    try {
      const path = await ready.takePhoto();
      if (camera.current) callbacks.onTakePicture?.(path);
    } finally {
      isTakingPhoto.current = false;
    }
  };
  const recordVideo = async (ready: ControlCameraHandle) => {
    if (recordingState === RECORDING) return ready.stopRecordingVideo();
    setRecordingState(RECORDING);
    try {
      const path = await ready.startRecordingVideo();
      if (!camera.current) return;
      dispatch({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE });
      callbacks.onStopRecord?.(path);
    } finally {
      setRecordingState(READY);
    }
  };
  const press = () => {
    const act = mode === FullScreenCameraMode.TAKING_PHOTO ? takePhoto : recordVideo;
    // Errors are ignored, because the camera view itself shows them. The next press tries again.
    if (camera.current) act(camera.current).catch(() => {});
  };
  return { camera, isRecording: recordingState === RECORDING, press };
}
