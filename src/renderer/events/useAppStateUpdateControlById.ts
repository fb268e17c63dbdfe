import { useCallback } from 'react';

import { AppStateConstants } from '@/shell/appState/constants';

import { useAppStateDispatch } from './appStateHooks';

/** Only the id of `control` is used: the store merges the data into the current record. */
interface ControlUpdate {
  control: { id: string };
  dataToUpdate: Record<string, unknown>;
}

export function useAppStateUpdateControlById() {
  const dispatch = useAppStateDispatch();
  return useCallback(
    (payload: ControlUpdate) =>
      void dispatch({ type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID, payload }),
    [dispatch],
  );
}
