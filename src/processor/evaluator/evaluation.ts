import type { EntryVar } from '@/definition/types';
import type {
  EvaluateEntryVar,
  FunctionsDefinitions,
  Processor,
  RootProcessor,
  RunContext,
} from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import { whenResolved } from './promises';

/** The context that entry variables are evaluated in. */
export interface Evaluation extends RunContext {
  store: AppStateStore;
  root: RootProcessor;
  /** Runs the steps of entry variables that compute their value, such as `computeFunction`. */
  processor: Processor;
  functionsDefinitions: FunctionsDefinitions;
  evaluate: EvaluateEntryVar;
}

/** Reads one kind of entry variable. Each source declares the type of its own `entryVar`. */
export type Source = (entryVar: never, run: Evaluation) => unknown;

export const valueAtPath = (value: unknown, path: string) =>
  getValueByPathFromUnknown(value, path.split('.'));

/** Returns the part of `value` at a path, which is a string or an entry variable. */
export function valueAtSubAttribute(value: unknown, subAtribute: unknown, run: Evaluation) {
  if (!subAtribute) return value;
  if (valueIsString(subAtribute)) return valueAtPath(value, subAtribute);
  return whenResolved(run.evaluate(subAtribute as EntryVar), (path) =>
    valueIsString(path) ? valueAtPath(value, path) : value,
  );
}
