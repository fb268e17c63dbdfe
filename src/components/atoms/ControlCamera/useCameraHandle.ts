import { useImperativeHandle, useRef, useState, type Ref, type RefObject } from 'react';

import { delay } from '@/shell/async';

import { cameraPathFormatByPlatform } from './cameraPathFormatByPlatform';
import { zoomAfterStep } from './cameraZoom';
import { requestCameraPermission, requestMicrophonePermission } from './devices';
import type {
  CameraDevice,
  ControlCameraHandle,
  DeviceCameraHandle,
  PermissionStatus,
} from './types';

interface Camera {
  ref?: Ref<ControlCameraHandle>;
  picture: RefObject<DeviceCameraHandle | null>;
  selectedDevice?: CameraDevice;
  zoom: number;
  onZoomChange?: (zoom: number) => void;
  onIsTorchOnChange?: (isOn: boolean) => void;
}

const TORCH_TIME = 500;
const PHOTO_TIME = 1000;
/** Milliseconds for the camera to turn on its sound before the recording starts. */
const START_TIME = 501;

/** Provides the camera's actions through `ref`. Returns whether videos have sound. */
export function useCameraHandle({ ref, picture, ...camera }: Camera) {
  const { selectedDevice, zoom, onZoomChange, onIsTorchOnChange } = camera;
  const [microphone, setMicrophone] = useState<PermissionStatus>('not-determined');
  const isRecording = useRef(false);

  useImperativeHandle(ref, () => {
    const step = (by: number) => {
      if (selectedDevice) onZoomChange?.(zoomAfterStep(zoom, by, selectedDevice));
    };
    const readyPicture = () => {
      if (!picture.current) throw new Error('Camera not ready');
      return picture.current;
    };
    const turnTorchOff = () => {
      onIsTorchOnChange?.(false);
      return delay(TORCH_TIME);
    };
    const record = async () => {
      setMicrophone(await requestMicrophonePermission());
      await delay(START_TIME);
      return readyPicture().record();
    };
    return {
      decrementZoom: () => step(-1),
      incrementZoom: () => step(1),
      requestMicrophonePermission: async () => void (await requestCameraPermission()),
      stopRecordingVideo: () => picture.current?.stopRecording(),
      async takePhoto() {
        const ready = readyPicture();
        if (isRecording.current) throw new Error('Already recording video');
        const path = await ready.takePhoto();
        void delay(PHOTO_TIME).then(turnTorchOff);
        return cameraPathFormatByPlatform(path);
      },
      async startRecordingVideo() {
        readyPicture();
        if (isRecording.current) throw new Error('Already recording');
        isRecording.current = true;
        try {
          return cameraPathFormatByPlatform(await record());
        } finally {
          // Also runs after a failure, so that the next recording can start.
          await turnTorchOff();
          isRecording.current = false;
        }
      },
    };
  }, [picture, selectedDevice, zoom, onZoomChange, onIsTorchOnChange]);

  return microphone === 'granted';
}
