import { withTimeout } from '@/shell/async';

import type {
  GetCurrentPosition,
  Position,
  RequestLocationPermission,
  WatchPosition,
} from './location.types';

/** Copies the browser's position to a plain object, because its getters get lost in a spread. */
const plain = ({ coords, timestamp }: GeolocationPosition): Position => {
  const { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed } = coords;
  const readings = { accuracy, altitude, altitudeAccuracy, heading, speed };
  return { coords: { latitude, longitude, ...readings }, timestamp };
};

/** Does nothing: browsers ask the shopper when the position is read. */
export const requestLocationPermission: RequestLocationPermission = async () => {};

/** In milliseconds. Some browsers never answer if the shopper ignores the permission request. */
const PERMISSION_TIMEOUT = 60_000;

export const getCurrentPosition: GetCurrentPosition = (options) => {
  const reading = new Promise<Position>((resolve, reject) => {
    const { geolocation } = navigator;
    geolocation.getCurrentPosition((position) => resolve(plain(position)), reject, options);
  });
  return withTimeout(PERMISSION_TIMEOUT, reading);
};

export const watchPosition: WatchPosition = async (options, onPosition, onError) => {
  const { enableHighAccuracy, timeout, maximumAge } = options;
  const limits = {
    enableHighAccuracy,
    ...(timeout !== undefined && { timeout }),
    ...(maximumAge !== undefined && { maximumAge }),
  };
  const report = (position: GeolocationPosition) => onPosition(plain(position));
  const id = navigator.geolocation.watchPosition(report, onError, limits);
  return () => navigator.geolocation.clearWatch(id);
};
