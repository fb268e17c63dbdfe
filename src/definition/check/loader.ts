import { UNTIL_EVENT } from '../steps';
import type { AppProcessRecord, FunctionRecord } from '../types';

import { calledCallback } from './names';
import type { Always } from './outcomes';

const closes = (record: FunctionRecord) =>
  record.function === 'togglePageLoader' && record.entryVars?.onlyDisable?.value === true;

/**
 * Returns a function that looks for a loader which can stay open. It takes a list of steps, and
 * returns the id of the step that opens the loader if not every path closes it. Inside a process,
 * `runCallback` counts as closing, because the caller then closes the loader.
 */
export function loaderTest(
  functions: Record<string, FunctionRecord>,
  processes: Record<string, AppProcessRecord>,
  always: Always,
) {
  const opens = (id: string, calls: readonly string[] = []): boolean => {
    const record = functions[id];
    if (!record || record.executionStatus === 'disabled') return false;
    if (record.function === 'togglePageLoader')
      return !closes(record) && record.customName !== UNTIL_EVENT;
    const process = record.appProcessDetails?.id ?? '';
    return (
      !calls.includes(process) &&
      !!processes[process]?.functions?.some((inner) => opens(inner, [...calls, process]))
    );
  };

  return (ids: readonly string[], inProcess: boolean) => {
    const opener = ids.findIndex((id) => opens(id));
    if (opener < 0) return undefined;
    const ends = (record: FunctionRecord) =>
      closes(record) || (inProcess && !!calledCallback(record));
    return always(ids.slice(opener), ends, closes) ? undefined : ids[opener];
  };
}
