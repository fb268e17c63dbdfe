import type {
  GetCurrentPosition,
  Position,
  RequestLocationPermission,
  WatchPosition,
} from './location.types';

/** The browser's own object keeps its readings where a copy of it would lose them. */
const plain = ({ coords, timestamp }: GeolocationPosition): Position => {
  const { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed } = coords;
  const readings = { accuracy, altitude, altitudeAccuracy, heading, speed };
  return { coords: { latitude, longitude, ...readings }, timestamp };
};

/** Browsers ask the shopper when the position is read. */
export const requestLocationPermission: RequestLocationPermission = async () => {};

export const getCurrentPosition: GetCurrentPosition = (options) =>
  new Promise((resolve, reject) => {
    const { geolocation } = navigator;
    geolocation.getCurrentPosition((position) => resolve(plain(position)), reject, options);
  });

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
