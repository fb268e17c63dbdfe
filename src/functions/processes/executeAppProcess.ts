import type { FunctionRecord } from '@/definition/types';
import { createEmptyFunctionOutputs } from '@/processor/evaluator/outputs';
import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type {
  Callable,
  CallableArgs,
  FunctionsDefinitions,
  Outputs,
  Processor,
  Step,
} from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { getValueByPathFromUnknown } from '@/shell/values';

interface ProcessRun {
  store: AppStateStore;
  processor: Processor;
  appProcessId: string;
  /** The inputs of the process. Its steps can change this very object with `setPageValue`. */
  entryVars: Record<string, unknown>;
  functionsFromAppProcessCallbacksCallbacks?: FunctionsDefinitions;
  eventOutputs?: unknown;
}

export const functionIsAppProcessFunction = (record: FunctionRecord) =>
  record.function === 'appProcess';

/** Runs a process with its own inputs, and without access to the outputs of its caller. */
export const executeAppProcess =
  (functionsDefinitions: FunctionsDefinitions) =>
  ({ store, processor, appProcessId, entryVars, eventOutputs, ...run }: ProcessRun) => {
    const process = getValueByPathFromUnknown(store.getState().buildOrders, [
      'appProcesses',
      appProcessId,
    ]) as { functions?: string[] } | undefined;
    const steps = buildFunctionProcesses(process?.functions, {
      store,
      functionsDefinitions,
      extraFunctionDefinitions: run.functionsFromAppProcessCallbacksCallbacks,
    });
    const executeProcesses = executeProcessesFactory({
      store,
      eventOutputs,
      processor: processor.copyProcessorWithContext(entryVars),
      lastFunctionsOutputs: createEmptyFunctionOutputs(),
    });
    return executeProcesses(undefined, steps);
  };

interface Caller {
  store: AppStateStore;
  processor: Processor;
  appProcessFunctionId: string;
  lastFunctionsOutputs: Outputs;
  controlCallerId?: string;
}

/** Lets a process run one callback of the step that started it, in the context of that step. */
export const buildFunctionCaller =
  ({
    processes,
    appProcessFunctionId,
    ...caller
  }: Caller & { processes: readonly Step[] }): Callable =>
  ({ entryVars, eventOutputs }) => {
    const executeProcesses = executeProcessesFactory({ ...caller, eventOutputs });
    void executeProcesses(appProcessFunctionId, processes, entryVars.returnData);
  };

/** Lets a process run all callbacks of the step that started it. Returns a function for each. */
export function buildFunctionCallerFromCallbacks(
  appProcessFunctionId: string,
  callbacks: CallableArgs['callbacks'] | undefined,
  processor: Processor,
  lastFunctionsOutputs: Outputs,
  controlCallerId: string | undefined,
  store: AppStateStore,
): FunctionsDefinitions {
  const caller = { appProcessFunctionId, processor, lastFunctionsOutputs, controlCallerId, store };
  const answers: Record<string, Callable> = Object.create(null);
  for (const [name, processes] of Object.entries(callbacks ?? {})) {
    if (processes) {
      answers[SPECIAL_CALLBACK_NAMES.PREFIX + name] = buildFunctionCaller({ ...caller, processes });
    }
  }
  return answers;
}
