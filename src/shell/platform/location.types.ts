export interface Position {
  coords: { latitude: number; longitude: number; [reading: string]: unknown };
  timestamp: number;
}

/**
 * Times in milliseconds, distances in metres. Missing values get the defaults of `expo-location` or
 * of the browser.
 */
export interface WatchOptions {
  interval?: number;
  fastestInterval?: number;
  timeout?: number;
  maximumAge?: number;
  enableHighAccuracy?: boolean;
  distanceFilter?: number;
  useSignificantChanges?: boolean;
}

/**
 * Asks the shopper to turn on location services if they are off, and to let the app use them.
 * `isGranted` is the answer to an earlier request for the precise position.
 */
export type RequestLocationPermission = (answer: { isGranted: boolean }) => Promise<void>;

/** `timeout` does not include the time that the shopper takes to answer the permission request. */
export type GetCurrentPosition = (options: {
  enableHighAccuracy: boolean;
  timeout: number;
}) => Promise<Position>;

/** Resolves with a function that ends the watch. */
export type WatchPosition = (
  options: WatchOptions,
  onPosition: (position: Position) => void,
  onError: (error: unknown) => void,
) => Promise<() => void>;
