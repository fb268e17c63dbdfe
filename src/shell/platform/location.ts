import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  watchPositionAsync,
} from 'expo-location';
import { Platform } from 'react-native';

import { withTimeout } from '@/shell/async';

import type {
  GetCurrentPosition,
  Position,
  RequestLocationPermission,
  WatchPosition,
} from './location.types';

const accuracyOf = (isHigh?: boolean) => (isHigh ? Accuracy.High : Accuracy.Balanced);

/**
 * Since Android 12 (API 31), a request for the precise position alone is refused without asking the
 * shopper. So the app ignores that refusal, and asks for the precise and approximate position.
 */
const ASKS_FOR_BOTH = 31;
const refusalStands = () => Platform.OS === 'android' && Platform.Version < ASKS_FOR_BOTH;

export const requestLocationPermission: RequestLocationPermission = async ({ isGranted }) => {
  if (refusalStands() && !isGranted) return;
  if (Platform.OS === 'android' && !(await hasServicesEnabledAsync())) {
    await enableNetworkProviderAsync();
  }
  await requestForegroundPermissionsAsync();
};

export const getCurrentPosition: GetCurrentPosition = async ({ enableHighAccuracy, timeout }) => {
  const reading = getCurrentPositionAsync({ accuracy: accuracyOf(enableHighAccuracy) });
  return (await withTimeout(timeout, reading)) as Position;
};

/** Ignores `timeout` and `maximumAge`, which only browsers support. */
export const watchPosition: WatchPosition = async (options, onPosition, onError) => {
  const subscription = await watchPositionAsync(
    {
      accuracy: accuracyOf(options.enableHighAccuracy),
      timeInterval: options.interval,
      distanceInterval: options.distanceFilter,
    },
    (position) => onPosition(position as Position),
    onError,
  );
  return () => subscription.remove();
};
