import type { AppProcessRecord, FunctionRecord } from '../types';

import { calledCallback, outcomesOf } from './names';

type Test = (record: FunctionRecord) => boolean;
type Ids = readonly string[];

/**
 * `inProcess` is the test for the steps of the processes that the list calls. `visited` contains
 * the steps whose callbacks lead to the list.
 */
export type Always = (ids: Ids | undefined, test: Test, inProcess?: Test, visited?: Ids) => boolean;

/**
 * Returns `always`, which tells whether a list runs a matching step in every case, and `ever`,
 * which tells whether it can run one at all.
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
      if (visited.includes(id)) return false; // a loop leads to no further steps
      const path = [...visited, id];
      if (record.function === 'appProcess') return callAlways(record, test, inProcess, path);
      const ends = outcomesOf(record);
      return (
        ends.length > 0 &&
        ends.every((name) => always(record.callback?.[name], test, inProcess, path))
      );
    });

  /** Like `always`, for a called process and the callbacks that it runs. */
  const callAlways = (call: FunctionRecord, test: Test, inProcess: Test, visited: Ids): boolean => {
    const process = processes[call.appProcessDetails?.id ?? ''];
    const leads = (ids: Ids | undefined, found: Test) => always(ids, found, inProcess, visited);
    const runsMatchingCallback: Test = (inner) => {
      const name = calledCallback(inner);
      return !!name && leads(call.callback?.[name], test);
    };
    // a call that cannot reach the cloud runs `onError`
    const ifOffline = !process?.runingOnCloud || leads(call.callback?.onError, test);
    return (
      ifOffline &&
      leads(process?.functions, (inner) => inProcess(inner) || runsMatchingCallback(inner))
    );
  };

  /** Does not look into the processes that the list calls. */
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
