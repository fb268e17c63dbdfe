import { useEffect, useEffectEvent, useRef } from 'react';

import type { ControlCameraHandle } from '@/components/atoms/ControlCamera/types';
import type { Camera } from '@/definition/controlRecords';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';

type Request = 'takePhoto' | 'startRecord' | 'stopRecord';

/** Flows have the camera act by a flag on the control, which is cleared here. */
export function useCameraRequests(control: Camera, callbacks: ControlEventCallbacks) {
  const camera = useRef<ControlCameraHandle>(null);
  const updateControl = useAppStateUpdateControlById();
  const isTakingPhoto = useRef(false);

  const clear = (request: Request) =>
    updateControl({ control, dataToUpdate: { [request]: undefined } });
  /** A camera that has gone meanwhile has nobody to report to. */
  const report = useEffectEvent((address: string, ...events: string[]) => {
    if (camera.current) events.forEach((event) => callbacks[event]?.(address));
  });

  const takePhoto = useEffectEvent(async (ready: ControlCameraHandle) => {
    // The control may change while the photo is taken: one request, one photo.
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
    // A camera that cannot do it reports nothing; the shopper sees why in its place.
    if (control.takePhoto) takePhoto(ready).catch(() => {});
    if (control.startRecord) startRecord(ready).catch(() => {});
    if (control.stopRecord) stopRecord(ready);
  }, [control, callbacks]);

  return camera;
}
