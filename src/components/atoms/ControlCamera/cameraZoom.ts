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

/** Converts a zoom from 0 to 1, as pages use it, to the camera's own zoom factor. */
export const zoomOfDevice = (value: number, { minZoom, maxZoom }: CameraDevice) =>
  mapValueInRange({ inputMin: 0, inputMax: 1, outputMin: minZoom, outputMax: maxZoom, value });

/** Returns the zoom, from 0 to 1, after one step in or out. */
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
