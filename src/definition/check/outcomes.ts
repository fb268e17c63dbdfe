import type { AppProcessRecord, FunctionRecord } from '../types';

import { ANSWER, endsOf } from './names';

type Test = (record: FunctionRecord) => boolean;
type Ids = readonly string[];

/** "uncertain" while steps are missing that may lead there. */
export type Always = (ids: Ids, test: Test, inProcess?: Test) => boolean | 'uncertain';

/** Tells whether a list comes to a certain step whatever happens. */
export function outcomes(
  functions: Record<string, FunctionRecord>,
  processes: Record<string, AppProcessRecord>,
) {
  /** Set when the answer hangs on steps that are not written yet. */
  const state = { uncertain: false };

  /** `inProcess` tests the steps of the processes that the list calls. */
  const reaches = (ids: Ids = [], test: Test, inProcess: Test, calls: Ids = []): boolean =>
    ids.some((id) => {
      const record = functions[id];
      if (!record) state.uncertain = true;
      if (!record || record.executionStatus === 'disabled') return false;
      if (test(record)) return true;
      if (record.function === 'appProcess') return answers(record, test, inProcess, calls);
      const ends = endsOf(record);
      return (
        ends.length > 0 &&
        ends.every((name) => reaches(record.callback?.[name], test, inProcess, calls))
      );
    });

  const answers = (record: FunctionRecord, test: Test, inProcess: Test, calls: Ids): boolean => {
    const process = processes[record.appProcessDetails?.id ?? ''];
    if (!process?.functions) state.uncertain = true;
    if (calls.includes(record.id)) return false;
    const deeper = [...calls, record.id];
    const answered: Test = (inner) =>
      inner.function.startsWith(ANSWER) &&
      reaches(record.callback?.[inner.function.slice(ANSWER.length)], test, inProcess, deeper);
    // a call that never gets to the cloud ends in `onError`
    const failed =
      !process?.runingOnCloud || reaches(record.callback?.onError, test, inProcess, deeper);
    return (
      failed &&
      reaches(process?.functions, (inner) => inProcess(inner) || answered(inner), inProcess, deeper)
    );
  };

  const always: Always = (ids, test, inProcess = () => false) => {
    state.uncertain = false;
    return reaches(ids, test, inProcess) || (state.uncertain && 'uncertain');
  };

  /** Whether any way leads there, the lists of called processes included. */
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
