import type { EntryVar } from '@/definition/types';
import type {
  EvaluateEntryVar,
  FunctionsDefinitions,
  Processor,
  RootProcessor,
  RunContext,
} from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { valueIsArray } from '@/shell/values';

import type { Evaluation } from './evaluation';
import { computeOperationList } from './operationList';
import { whenAllResolved } from './promises';
import { sources } from './sources';

interface EvaluatorServices {
  store: AppStateStore;
  rootProcessor: RootProcessor;
  processor: Omit<Processor, 'evaluateVarFactory'>;
  functionsDefinitions: FunctionsDefinitions;
}

const unknownSource = (entryVar: EntryVar) => {
  const lines = [
    '',
    `The source instruction [${entryVar.source}] is not a valid instruction`,
    `entry var: ${JSON.stringify(entryVar)}`,
  ];
  return new Error(lines.join(`\n${' '.repeat(20)}`) + `\n${' '.repeat(16)}`);
};

function valueOfList(entryVars: readonly EntryVar[], run: Evaluation) {
  const isOperation = entryVars.length > 2 && entryVars.length % 2 === 1;
  return isOperation
    ? whenAllResolved(entryVars.map(run.evaluate), computeOperationList)
    : valueOf(entryVars[0], run);
}

function valueOf(entryVar: EntryVar | readonly EntryVar[] | undefined, run: Evaluation): unknown {
  if (!entryVar) throw new Error('An entry variable is missing');
  if (valueIsArray(entryVar)) return valueOfList(entryVar as readonly EntryVar[], run);
  const single = entryVar as EntryVar;
  const source = sources.get(single.source);
  if (!source) throw unknownSource(single);
  return source(single as never, run);
}

/** Returns a function that creates an evaluator for each run on this processor. */
export function evaluateVarFactoryWithProcessor(services: EvaluatorServices) {
  const { store, rootProcessor, processor, functionsDefinitions } = services;

  const evaluatorWithProcessor = (context: RunContext): EvaluateEntryVar => {
    const evaluate: EvaluateEntryVar = (entryVar) => {
      try {
        return valueOf(entryVar, run);
      } catch (error) {
        return Promise.reject(error);
      }
    };
    const run: Evaluation = {
      controlCallerId: context.controlCallerId,
      eventOutputs: context.eventOutputs,
      lastFunctionsOutputs: context.lastFunctionsOutputs,
      store,
      root: rootProcessor,
      processor: processorWithEvaluator,
      functionsDefinitions,
      evaluate,
    };
    return evaluate;
  };

  const processorWithEvaluator = { ...processor, evaluateVarFactory: evaluatorWithProcessor };
  return evaluatorWithProcessor;
}
