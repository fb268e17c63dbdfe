import { useCallback } from 'react';

import { AppStateConstants } from '@/shell/appState/constants';

import { useAppStateDispatch } from './appStateHooks';

/** Only the control's id counts: the store lays the data over the record as it now stands. */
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
