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

import { whenKnown } from './promises';

/** What the sources read, besides the members of their entry variable. */
export interface Evaluation extends RunContext {
  store: AppStateStore;
  root: RootProcessor;
  /** The processor that this evaluator belongs to, for the lists that a value runs. */
  processor: Processor;
  functionsDefinitions: FunctionsDefinitions;
  evaluate: EvaluateEntryVar;
}

/** Each source declares the members that it reads. */
export type Source = (entryVar: never, run: Evaluation) => unknown;

export const valueAtPath = (value: unknown, path: string) =>
  getValueByPathFromUnknown(value, path.split('.'));

/** The part of a value that a path names: a text, or an entry variable that gives one. */
export function valueAtSubAttribute(value: unknown, subAtribute: unknown, run: Evaluation) {
  if (!subAtribute) return value;
  if (valueIsString(subAtribute)) return valueAtPath(value, subAtribute);
  return whenKnown(run.evaluate(subAtribute as EntryVar), (path) =>
    valueIsString(path) ? valueAtPath(value, path) : value,
  );
}
