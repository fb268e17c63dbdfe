import type { FunctionRecord } from '@/definition/types';

/** An entry variable with a fixed value. */
export const self = (value: unknown) => ({ source: 'self', value });

export const outVar = (functionId: string, subAtribute?: unknown) => ({
  source: 'outVar',
  subPath: { functionId, subAtribute },
});

/** A function record that adds a value to the trace of the test. */
export const note = (value: object) => ({
  function: 'note',
  entryVars: { value: value as { source: string } },
});

export type Records = Record<string, Omit<FunctionRecord, 'id' | 'name'>>;

/** Adds `id` and `name` to function records, as in the app's definition. */
export const withIds = (records: Records = {}) =>
  Object.fromEntries(
    Object.entries(records).map(([id, record]) => [id, { id, name: id, ...record }]),
  );
