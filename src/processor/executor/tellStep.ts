import type { FunctionRecord } from '@/definition/types';

let told: unknown[] = [];

/**
 * In a development build `tellSteps = true`, typed into the console, tells what each press runs. A
 * step that returns what it also gave to its list tells it once.
 */
export function tellStep(record: FunctionRecord | undefined, ...output: unknown[]) {
  const { tellSteps } = globalThis as { tellSteps?: boolean };
  if (!tellSteps || !record?.source) return;
  const line = [record.source, record.function, ...output];
  const isTold = line.length === told.length && line.every((part, index) => part === told[index]);
  // eslint-disable-next-line no-console -- whoever asked for it reads it there
  if (!isTold) console.log(...line);
  told = line;
}
