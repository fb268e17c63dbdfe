import { useEffect } from 'react';

import { keepUpright, letTurn } from '@/shell/platform/screenLock';

/** Locks the screen upright or lets it turn. After an unmount, the last setting stays in force. */
export function RotationLock({ rotation }: { rotation?: unknown }) {
  useEffect(() => {
    if (rotation == null) return;
    if (rotation) keepUpright();
    else letTurn();
  }, [rotation]);
  return null;
}
