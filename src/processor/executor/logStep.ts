import type { FunctionRecord } from '@/definition/types';

let lastLine: unknown[] = [];

/**
 * Logs each step that runs, after a developer typed `logSteps = true` into the browser's console.
 * Skips repeats: a step may both return its output and pass it to a callback.
 */
export function logStep(record: FunctionRecord | undefined, ...output: unknown[]) {
  const { logSteps } = globalThis as { logSteps?: boolean };
  if (!logSteps || !record?.source) return;
  const line = [record.source, record.function, ...output];
  const isRepeat =
    line.length === lastLine.length && line.every((part, index) => part === lastLine[index]);
  // eslint-disable-next-line no-console -- the developer has asked for this output
  if (!isRepeat) console.log(...line);
  lastLine = line;
}
