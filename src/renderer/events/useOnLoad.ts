import { useEffect } from 'react';

import type { ControlEventCallbacks } from './controlCreateEventCallbacksFromDefinition';

/** Runs the `onLoad` event after the control and everything inside it have been drawn. */
export function useOnLoad(
  { id }: { id: string },
  callbacks: ControlEventCallbacks,
  isLoading = true,
) {
  useEffect(() => {
    if (isLoading) callbacks.onLoad?.();
    // New callbacks must not run `onLoad` again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [id, isLoading]);
}
