import { useEffect } from 'react';

import { allowRotation, lockPortrait } from '@/shell/platform/orientationLock';

/**
 * Locks the screen upright if `rotation` is true, and lets it turn if it is false. After an
 * unmount, the last setting stays in force.
 */
export function RotationLock({ rotation }: { rotation?: unknown }) {
  useEffect(() => {
    if (rotation == null) return;
    if (rotation) lockPortrait();
    else allowRotation();
  }, [rotation]);
  return null;
}
