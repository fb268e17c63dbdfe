import { firebaseRealtimeDbGetRootPath } from '@/processor/database/rootPath';
import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectProjectId } from '@/shell/appState/selectors';
import { firebaseIsPathValid, valueIsString } from '@/shell/values';

export const dataRootOf = ({ processor, store }: CallableArgs) =>
  firebaseRealtimeDbGetRootPath({
    projectId: appStateSelectProjectId(store.getState()),
    isDevelopment: processor.root.isInDevelopment,
  });

/** Calls `operation` with the full database path of the step and reports the outcome. */
export async function runOnDirectPath(
  args: CallableArgs,
  operation: (fullPath: string) => Promise<unknown>,
) {
  const { entryVars, callbacks, executeProcesses, functionId } = args;
  const refuse = (reason: unknown) =>
    void executeProcesses(functionId, callbacks[KEYS.CATCH], reason);

  const path = entryVars[KEYS.PATH];
  if (!valueIsString(path) || path === '') {
    return refuse('Validation: Path is not a non empty string');
  }
  const refusal = firebaseIsPathValid(path);
  if (refusal) return refuse(refusal);
  try {
    const output = await operation(`${dataRootOf(args)}/${path}`);
    void executeProcesses(functionId, callbacks[KEYS.THEN], output);
  } catch (error) {
    refuse(error);
  }
}
