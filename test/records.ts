import type { FunctionRecord } from '@/definition/types';

/** Parts of the small definitions that tests write in place. */
export const self = (value: unknown) => ({ source: 'self', value });

export const outVar = (functionId: string, subAtribute?: unknown) => ({
  source: 'outVar',
  subPath: { functionId, subAtribute },
});

/** Writes a value into the trace of the test. */
export const note = (value: object) => ({
  function: 'note',
  entryVars: { value: value as { source: string } },
});

export type Records = Record<string, Omit<FunctionRecord, 'id' | 'name'>>;

/** Function records as the app holds them: each knows its id. */
export const withIds = (records: Records = {}) =>
  Object.fromEntries(
    Object.entries(records).map(([id, record]) => [id, { id, name: id, ...record }]),
  );
