import { evaluateObjectOfEntryVars } from '@/processor/evaluator/evaluateObjectOfEntryVars';
import { pinnedOutputs } from '@/processor/evaluator/outputs';
import { isPromise } from '@/processor/evaluator/promises';
import type {
  CallableArgs,
  EvaluateEntryVar,
  ExecuteProcesses,
  Processor,
  RunContext,
  Step,
} from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';

import { buildFunctionProcesses } from './buildFunctionProcess';
import { logStep } from './logStep';
import { reportFailedStep } from './reportFailedStep';

interface Run extends RunContext {
  store: AppStateStore;
  processor: Processor;
}

/** Builds the steps in the callbacks of `step`, but not yet the callbacks of those steps. */
function callbacksOf(step: Step, store: AppStateStore): CallableArgs['callbacks'] {
  const callbacks: CallableArgs['callbacks'] = Object.create(null);
  const lists = step.record.callback ?? {};
  for (const name of Object.keys(lists)) {
    callbacks[name] = buildFunctionProcesses(lists[name], { ...step, store });
  }
  return callbacks;
}

async function runSteps(
  steps: readonly Step[],
  run: Run,
  evaluator: EvaluateEntryVar,
  executeProcesses: ExecuteProcesses,
) {
  for (const step of steps) {
    const { record } = step;
    // Yield first, so that the caller finishes its own work, and so that callbacks of the previous
    // step run before this one.
    await undefined;
    try {
      logStep(record);
      const inputs = evaluateObjectOfEntryVars({ evaluator, entryVarsObject: record.entryVars });
      const answer = step.callable({
        functionId: record.id,
        entryVars: isPromise(inputs) ? await inputs : inputs,
        callbacks: callbacksOf(step, run.store),
        callbacksDefinition: record.callback,
        executeProcesses,
        store: run.store,
        processor: run.processor,
        controlCallerId: run.controlCallerId,
        eventOutputs: run.eventOutputs,
        lastFunctionsOutputs: run.lastFunctionsOutputs,
        moduleDefinition: record.moduleDefinition,
        extraFunctionDefinitions: step.extraFunctionDefinitions,
      });
      const output = isPromise(answer) ? await answer : answer;
      if (output !== undefined) {
        run.lastFunctionsOutputs.set(record.id, output);
        logStep(record, '→', output);
      }
    } catch (error) {
      reportFailedStep(record, error, run.processor.root);
      run.onFailedStep?.(error);
    }
  }
}

const nothingToRun = Promise.resolve();

/** Returns a function that runs steps in the given context. Its promise never rejects. */
export function executeProcessesFactory(run: Run): ExecuteProcesses {
  const evaluator = run.processor.evaluateVarFactory(run);
  const executeProcesses: ExecuteProcesses = (functionId, steps, output) => {
    if (functionId !== undefined) {
      run.lastFunctionsOutputs.set(functionId, output);
      logStep(run.store.getState().buildOrders?.functions?.[functionId], '→', output);
    }
    if (!steps?.length) return nothingToRun;
    if (functionId === undefined) return runSteps(steps, run, evaluator, executeProcesses);
    const lastFunctionsOutputs = pinnedOutputs(run.lastFunctionsOutputs, functionId, output);
    return executeProcessesFactory({ ...run, lastFunctionsOutputs })(undefined, steps);
  };
  return executeProcesses;
}
