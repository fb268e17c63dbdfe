import type { AppProcessRecord, FunctionRecord } from '../types';

import { calledCallback, outcomesOf } from './names';

type Test = (record: FunctionRecord) => boolean;
type Ids = readonly string[];

/** `inProcess` is the test for the steps of the processes that the list calls. */
export type Always = (ids: Ids | undefined, test: Test, inProcess?: Test, way?: Ids) => boolean;

/**
 * Returns `always`, which tells whether a list runs a matching step in every case, and `ever`,
 * which tells whether it can run one at all.
 */
export function outcomes(
  functions: Record<string, FunctionRecord>,
  processes: Record<string, AppProcessRecord>,
) {
  const always: Always = (ids = [], test, inProcess = () => false, way = []) =>
    ids.some((id) => {
      const record = functions[id];
      if (!record || record.executionStatus === 'disabled') return false;
      if (test(record)) return true;
      // already visited: a loop leads to no further steps
      if (way.includes(id)) return false;
      const on = [...way, id];
      if (record.function === 'appProcess') return answers(record, test, inProcess, on);
      const ends = outcomesOf(record);
      return (
        ends.length > 0 &&
        ends.every((name) => always(record.callback?.[name], test, inProcess, on))
      );
    });

  const answers = (record: FunctionRecord, test: Test, inProcess: Test, way: Ids): boolean => {
    const process = processes[record.appProcessDetails?.id ?? ''];
    const leads = (ids: Ids | undefined, found: Test) => always(ids, found, inProcess, way);
    const answered: Test = (inner) => {
      const answer = calledCallback(inner);
      return !!answer && leads(record.callback?.[answer], test);
    };
    // a call that cannot reach the cloud runs `onError`
    const failed = !process?.runingOnCloud || leads(record.callback?.onError, test);
    return failed && leads(process?.functions, (inner) => inProcess(inner) || answered(inner));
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
