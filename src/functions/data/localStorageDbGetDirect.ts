import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { firebaseIsPathValid, valueIsNullOrUndef, valueIsString } from '@/shell/values';

import { readLocalData } from './localData';

/** Reads a path given as text. Unlike `localStorageGetData`, it treats {} and [] as data. */
export function callableLocalStorageDbGetDirect(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, store } = args;
  const refuse = (message: string) =>
    void executeProcesses(functionId, callbacks[KEYS.CATCH], message);

  const path = entryVars[KEYS.PATH];
  if (!valueIsString(path)) return refuse('Path must to be an string');
  const refusal = firebaseIsPathValid(path);
  if (refusal) return refuse(refusal);
  const value = readLocalData(store, path);
  if (valueIsNullOrUndef(value)) return refuse('Data not found');
  void executeProcesses(functionId, callbacks[KEYS.THEN], value);
}
