import type { Outputs } from '@/processor/types';

/** A fresh one for each fired event and each run of an app process. */
export const createEmptyFunctionOutputs = (): Outputs => new Map<string, unknown>();

/** Reads what lies below, writes for itself: things that run side by side do not meet. */
export const isolated = (below: Outputs): Outputs => {
  const own = new Map<string, unknown>();
  return {
    get: (id) => (own.has(id) ? own.get(id) : below.get(id)),
    set: (id, output) => own.set(id, output),
  };
};

/**
 * What the list of one answer runs with. A record may answer again while that list still runs;
 * its steps go on reading the output that they were started with.
 */
export const pinned = (below: Outputs, functionId: string, output: unknown): Outputs => ({
  get: (id) => (id === functionId ? output : below.get(id)),
  set: (id, value) => below.set(id, value),
});

export function writeFunctionOutputToRegistry(
  outputs: Outputs,
  functionId: string,
  value: unknown,
) {
  outputs.set(functionId, value);
  return outputs;
}
