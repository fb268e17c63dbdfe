import type { FunctionIds } from '@/definition/types';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { Callable, FunctionsDefinitions, Processor, RunContext } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';

const TIME_LIMIT = 30_000;

interface Computation extends RunContext {
  store: AppStateStore;
  processor: Processor;
  functionEntryVar: { process?: FunctionIds };
  functionsDefinitions: FunctionsDefinitions;
  /** Functions that the steps can use in addition to `functionsDefinitions`. */
  extraFunctionDefinitions?: FunctionsDefinitions;
}

/**
 * Runs the steps and resolves with the value of the first `onComputeCallback`, or with undefined if
 * there is none within 30 seconds. The steps keep running in either case.
 */
export const buildFunctionEvaluator = (computation: Computation) =>
  new Promise<unknown>((resolve) => {
    const { functionEntryVar, functionsDefinitions, ...run } = computation;
    const timer = setTimeout(() => resolve(undefined), TIME_LIMIT);
    const onComputeCallback: Callable = ({ entryVars }) => {
      clearTimeout(timer);
      resolve(entryVars.returnValue);
    };
    const extraFunctionDefinitions = Object.assign(
      Object.create(null) as Record<string, Callable>,
      computation.extraFunctionDefinitions,
      { onComputeCallback },
    );
    const available = { store: run.store, functionsDefinitions, extraFunctionDefinitions };
    const steps = buildFunctionProcesses(functionEntryVar.process, available);
    void executeProcessesFactory(run)(undefined, steps);
  });
