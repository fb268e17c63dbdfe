import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { useEffect } from 'react';

/** The lock outlives the component: it holds until a page asks for another one. */
export function RotationLock({ rotation }: { rotation?: unknown }) {
  useEffect(() => {
    if (rotation == null) return;
    const change = rotation ? lockAsync(OrientationLock.PORTRAIT_UP) : unlockAsync();
    // Browsers refuse a lock outside of full screen: the page simply turns with the device.
    change.catch(() => {});
  }, [rotation]);
  return null;
}
