import { useEffect } from 'react';

import type { ControlEventCallbacks } from './controlCreateEventCallbacksFromDefinition';

/** Runs the load event once the control and all inside it are drawn; a page's at each focus. */
export function useOnLoad(
  { id }: { id: string },
  callbacks: ControlEventCallbacks,
  isFocused = true,
) {
  useEffect(() => {
    if (isFocused) callbacks.onLoad?.();
    // New callbacks are no new loading.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [id, isFocused]);
}
