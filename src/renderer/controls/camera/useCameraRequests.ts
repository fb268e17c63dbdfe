import { useEffect, useEffectEvent, useRef } from 'react';

import type { ControlCameraHandle } from '@/components/atoms/ControlCamera/types';
import type { Camera } from '@/definition/controlRecords';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';

type Request = 'takePhoto' | 'startRecord' | 'stopRecord';

/** Carries out requests that flows make by setting flags on the control, and clears the flags. */
export function useCameraRequests(control: Camera, callbacks: ControlEventCallbacks) {
  const camera = useRef<ControlCameraHandle>(null);
  const updateControl = useAppStateUpdateControlById();
  const isTakingPhoto = useRef(false);

  const clear = (request: Request) =>
    updateControl({ control, dataToUpdate: { [request]: undefined } });
  /** Runs the events, unless the camera has been unmounted in the meantime. */
  const report = useEffectEvent((address: string, ...events: string[]) => {
    if (camera.current) events.forEach((event) => callbacks[event]?.(address));
  });

  const takePhoto = useEffectEvent(async (ready: ControlCameraHandle) => {
    // Takes only one photo per request, although the effect below may run again.
    if (isTakingPhoto.current) return;
    isTakingPhoto.current = true;
    try {
      report(await ready.takePhoto(), 'onTakePicture');
      clear('takePhoto');
    } finally {
      isTakingPhoto.current = false;
    }
  });
  const startRecord = useEffectEvent(async (ready: ControlCameraHandle) => {
    clear('startRecord');
    report(await ready.startRecordingVideo(), 'onStartRecord', 'onStopRecord');
  });
  const stopRecord = useEffectEvent((ready: ControlCameraHandle) => {
    clear('stopRecord');
    ready.stopRecordingVideo();
  });

  useEffect(() => {
    const ready = camera.current;
    if (!ready) return;
    // Errors are ignored here, because the camera view itself shows what is wrong.
    if (control.takePhoto) takePhoto(ready).catch(() => {});
    if (control.startRecord) startRecord(ready).catch(() => {});
    if (control.stopRecord) stopRecord(ready);
  }, [control, callbacks]);

  return camera;
}
