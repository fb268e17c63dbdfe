import { useEffect } from 'react';

import { keepUpright, letTurn } from '@/shell/platform/screenLock';

/** The lock outlives the component: it holds until a page asks for another one. */
export function RotationLock({ rotation }: { rotation?: unknown }) {
  useEffect(() => {
    if (rotation == null) return;
    if (rotation) keepUpright();
    else letTurn();
  }, [rotation]);
  return null;
}
