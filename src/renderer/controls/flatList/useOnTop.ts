import { useCallback, useEffect, useRef } from 'react';

import { useControlPageIsFocused } from '@/renderer/page/focus';

type Run = (args: unknown[]) => unknown;

/**
 * Steps read the values of the page on top: what a list tells under another page waits until its
 * own is back, for the toolkit tells it once.
 */
export function useOnTop(run?: Run): Run {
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
