import { useCallback, useEffect, useRef } from 'react';

import { useControlPageIsFocused } from '@/renderer/page/focus';

type Run = (args: unknown[]) => unknown;

/**
 * Runs the callback only while the list's page is on top, because steps read the values of the top
 * page. A call from a covered page runs when that page is back on top, as React Native does not
 * repeat the call.
 */
export function useDeferUntilOnTop(run?: Run): Run {
  const isOnTop = useControlPageIsFocused();
  const missed = useRef<unknown[]>(undefined);
  useEffect(() => {
    if (!isOnTop || !missed.current) return;
    const args = missed.current;
    missed.current = undefined;
    run?.(args);
  }, [isOnTop, run]);
  return useCallback(
    (args) => {
      if (isOnTop) run?.(args);
      else missed.current = args;
    },
    [isOnTop, run],
  );
}
