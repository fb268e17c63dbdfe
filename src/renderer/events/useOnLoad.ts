import { useEffect } from 'react';

import type { ControlEventCallbacks } from './controlCreateEventCallbacksFromDefinition';

/** Runs the load event once the control and all inside it are drawn. */
export function useOnLoad(
  { id }: { id: string },
  callbacks: ControlEventCallbacks,
  isLoading = true,
) {
  useEffect(() => {
    if (isLoading) callbacks.onLoad?.();
    // New callbacks are no new loading.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [id, isLoading]);
}
