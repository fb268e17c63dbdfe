import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import {
  firebaseIsPathValid,
  getValueByPathFromUnknown,
  valueIsNullOrUndef,
  valueIsString,
} from '@/shell/values';

import { dataRootOf } from './directPath';

interface Dependencies {
  /** Sets the node at a full path. */
  setFirebaseDatabase: (request: {
    appId: string;
    path: string;
    value: unknown;
  }) => Promise<unknown>;
}

const checked = (path: unknown) => {
  const refusal = valueIsString(path) ? firebaseIsPathValid(path) : 'Path must to be an string';
  if (refusal) throw new Error(refusal);
  return path;
};

/** Replaces the whole node with the given value, whereas `setDataDB` merges records. */
export const buildCallableFirebaseRealtimeDatabaseSet =
  ({ setFirebaseDatabase }: Dependencies) =>
  async (args: CallableArgs) => {
    const { entryVars, callbacks, executeProcesses, functionId, store } = args;
    const root = dataRootOf(args);
    try {
      await setFirebaseDatabase({
        appId: appStateSelectAppId(store.getState()),
        path: `${root}/${checked(entryVars[KEYS.PATH_ENTRIES])}`,
        value: entryVars[KEYS.VALUE],
      });
    } catch (error) {
      const message = getValueByPathFromUnknown(error, ['message']);
      // Flows use paths below the data root, so the message should not contain the root.
      const reason = textOf(valueIsNullOrUndef(message) ? error : message).replace(root, '');
      void executeProcesses(functionId, callbacks[KEYS.CATCH], reason);
      return;
    }
    void executeProcesses(functionId, callbacks[KEYS.THEN]);
  };
