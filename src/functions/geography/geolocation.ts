import { getCurrentPosition, requestLocationPermission } from '@/shell/platform/location';
import { requestPermission } from '@/shell/platform/permissions';

/** Timeout in milliseconds. Without it, the app would wait forever where there is no signal. */
const LONGEST_WAIT = 15_000;

export interface PermissionTexts {
  permissionRequestTile?: string;
  permissionRequestMessage?: string;
}

export const DEFAULT_TITLE = 'Access your location';
export const DEFAULT_MESSAGE = 'We need your location in order to function properly';

/**
 * Asks for permission to read the position. Resolves even if the shopper refuses. On Android,
 * rejects if she leaves the phone's location services turned off.
 */
export async function geolocationEnsurePermissions(texts: PermissionTexts) {
  const isGranted = await requestPermission('ACCESS_FINE_LOCATION', {
    title: texts.permissionRequestTile || DEFAULT_TITLE,
    message:
      texts.permissionRequestMessage || `\n${' '.repeat(20)}${DEFAULT_MESSAGE}\n${' '.repeat(16)}`,
    buttonNegative: 'Cancel',
    buttonPositive: 'OK',
  });
  await requestLocationPermission({ isGranted });
}

/** Returns the device's current position, after asking for permission. */
export async function getLocation({
  desiredAccuracy,
  ...texts
}: PermissionTexts & { desiredAccuracy: string }) {
  await geolocationEnsurePermissions(texts);
  const enableHighAccuracy = desiredAccuracy === 'highAccuracy';
  return (await getCurrentPosition({ enableHighAccuracy, timeout: LONGEST_WAIT })).coords;
}
