import { useEffect, useState } from 'react';

import { findCameraDevice } from './devices';
import type { CameraPosition } from './types';

const CHANGE_TIME = 900;

/** Switches to the wanted camera after a delay, which gives the previous one time to close. */
export function useCameraDeviceState(wanted: CameraPosition) {
  const [position, setPosition] = useState(wanted);
  const isChangingDevice = wanted !== position;
  useEffect(() => {
    if (!isChangingDevice) return undefined;
    const timer = setTimeout(() => setPosition(wanted), CHANGE_TIME);
    return () => clearTimeout(timer);
  }, [wanted, isChangingDevice]);
  return { position, selectedDevice: findCameraDevice(position), isChangingDevice };
}
