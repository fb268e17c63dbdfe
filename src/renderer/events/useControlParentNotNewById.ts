import { useCallback } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';
import { isSameExceptChildren } from '@/renderer/control/isSameExceptChildren';
import { appStateSelectControlParentById } from '@/shell/appState/selectors';
import type { AppStateStoreState } from '@/shell/appState/state';

import { useAppStateSelector } from './appStateHooks';

/**
 * Returns the parent control. Its layout and events are up to date, but its `controls` may be
 * stale. Returns null for parents in the newer record format (`T: 1`).
 */
export function useControlParentNotNewById(controlId: string): ControlRecord | null {
  const select = useCallback(
    (state: AppStateStoreState) => appStateSelectControlParentById(controlId)(state),
    [controlId],
  );
  const parent = useAppStateSelector(select, isSameExceptChildren);
  return parent && parent.T !== 1 ? parent : null;
}
