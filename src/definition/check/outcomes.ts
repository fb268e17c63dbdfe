import type { AppProcessRecord, FunctionRecord } from '../types';

import { calledCallback, outcomesOf } from './names';

type Test = (record: FunctionRecord) => boolean;
type Ids = readonly string[];

/**
 * Tells whether the steps `ids` always run a step that passes `test`, whichever callbacks they run.
 * Inside called processes, `inProcess` replaces `test`. `visited` contains the steps that led to
 * `ids`.
 */
export type Always = (ids: Ids | undefined, test: Test, inProcess?: Test, visited?: Ids) => boolean;

/**
 * Returns two functions that look for a matching step, which is one that passes a test. `always`
 * tells whether a list of steps runs such a step in every case, `ever` whether in at least one.
 */
export function outcomes(
  functions: Record<string, FunctionRecord>,
  processes: Record<string, AppProcessRecord>,
) {
  const always: Always = (ids = [], test, inProcess = () => false, visited = []) =>
    ids.some((id) => {
      const record = functions[id];
      if (!record || record.executionStatus === 'disabled') return false;
      if (test(record)) return true;
      if (visited.includes(id)) return false; // stops at loops: a second round finds nothing new
      const path = [...visited, id];
      if (record.function === 'appProcess') return callAlways(record, test, inProcess, path);
      const ends = outcomesOf(record);
      return (
        ends.length > 0 &&
        ends.every((name) => always(record.callback?.[name], test, inProcess, path))
      );
    });

  /**
   * Tells whether the call of a process always leads to a matching step, either in the process or
   * in the callback that the process runs.
   */
  const callAlways = (call: FunctionRecord, test: Test, inProcess: Test, visited: Ids): boolean => {
    const process = processes[call.appProcessDetails?.id ?? ''];
    const leads = (ids: Ids | undefined, found: Test) => always(ids, found, inProcess, visited);
    const runsMatchingCallback: Test = (inner) => {
      const name = calledCallback(inner);
      return !!name && leads(call.callback?.[name], test);
    };
    // Without a connection, a process in the cloud cannot run, and its call runs `onError` instead.
    // So `onError` has to lead to a step that passes `test`, too.
    const ifOffline = !process?.runingOnCloud || leads(call.callback?.onError, test);
    return (
      ifOffline &&
      leads(process?.functions, (inner) => inProcess(inner) || runsMatchingCallback(inner))
    );
  };

  /** Looks for a matching step in the list and its callbacks, but not in called processes. */
  const ever = (ids: Ids = [], test: Test): boolean =>
    ids.some((id) => {
      const record = functions[id];
      return (
        !!record &&
        (test(record) || Object.values(record.callback ?? {}).some((list) => ever(list, test)))
      );
    });

  return { always, ever };
}
