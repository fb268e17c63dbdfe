export interface Position {
  coords: { latitude: number; longitude: number; [reading: string]: unknown };
  timestamp: number;
}

/** Times in milliseconds, distances in metres; what is left out is the service's choice. */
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
 * Has the shopper switch the service on where it is off, and allow the app to use it. `isGranted`
 * is what the shopper has said to the question for the precise position.
 */
export type RequestLocationPermission = (answer: { isGranted: boolean }) => Promise<void>;

/** The time limit leaves out how long the shopper thinks over whether to allow it. */
export type GetCurrentPosition = (options: {
  enableHighAccuracy: boolean;
  timeout: number;
}) => Promise<Position>;

/** Gives what ends the watch, once the service has started it. */
export type WatchPosition = (
  options: WatchOptions,
  onPosition: (position: Position) => void,
  onError: (error: unknown) => void,
) => Promise<() => void>;
