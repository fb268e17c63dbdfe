import type { FunctionRecord } from '@/definition/types';

let told: unknown[] = [];

/**
 * Logs each step that runs, for debugging. Turned on with `logSteps = true` in the console of a
 * development build. Skips repeats: a step may both return its output and pass it to a callback.
 */
export function logStep(record: FunctionRecord | undefined, ...output: unknown[]) {
  const { logSteps } = globalThis as { logSteps?: boolean };
  if (!logSteps || !record?.source) return;
  const line = [record.source, record.function, ...output];
  const isTold = line.length === told.length && line.every((part, index) => part === told[index]);
  // eslint-disable-next-line no-console -- the developer has asked for this output
  if (!isTold) console.log(...line);
  told = line;
}
