import type { CameraDevice } from './types';

interface Ranges {
  inputMin: number;
  inputMax: number;
  outputMin: number;
  outputMax: number;
  value: number;
}

export const mapValueInRange = ({ inputMin, inputMax, outputMin, outputMax, value }: Ranges) =>
  outputMin + ((value - inputMin) / (inputMax - inputMin)) * (outputMax - outputMin);

/** From what pages know, 0 to 1, to the camera's own factor. */
export const zoomOfDevice = (value: number, { minZoom, maxZoom }: CameraDevice) =>
  mapValueInRange({ inputMin: 0, inputMax: 1, outputMin: minZoom, outputMax: maxZoom, value });

/** One step in or out, from 0 to 1. */
export function zoomAfterStep(zoom: number, step: number, device: CameraDevice) {
  const { minZoom, maxZoom } = device;
  if (minZoom === maxZoom) return 0;
  const value = Math.min(maxZoom, Math.max(minZoom, zoomOfDevice(zoom, device) + step));
  return mapValueInRange({
    inputMin: minZoom,
    inputMax: maxZoom,
    outputMin: 0,
    outputMax: 1,
    value,
  });
}
