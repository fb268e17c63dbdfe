import type { Outputs } from '@/processor/types';

/** Each fired event and each run of an app process starts with its own outputs. */
export const createEmptyFunctionOutputs = (): Outputs => new Map<string, unknown>();

/** Reads fall back to `below`, writes stay local: parallel runs do not overwrite each other. */
export const isolatedOutputs = (below: Outputs): Outputs => {
  const own = new Map<string, unknown>();
  return {
    get: (id) => (own.has(id) ? own.get(id) : below.get(id)),
    set: (id, output) => own.set(id, output),
  };
};

/**
 * Outputs for one run of a callback. Its steps always read `output` as the output of `functionId`,
 * even if the callback runs again with another output in the meantime.
 */
export const pinnedOutputs = (below: Outputs, functionId: string, output: unknown): Outputs => ({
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
