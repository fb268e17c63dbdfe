import { useCallback } from 'react';

import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import type { AppStateStoreState } from '@/shell/appState/state';

import { ControlRenderer } from './ControlRenderer';

/** Draws a control that its parent lists by id only. */
export function AppRenderControl({ controlId }: { controlId: string }) {
  const select = useCallback(
    (state: AppStateStoreState) => state.flattedControls.get(controlId)?.control,
    [controlId],
  );
  return <ControlRenderer control={useAppStateSelector(select)} />;
}
