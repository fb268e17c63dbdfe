import type { FunctionIds } from '@/definition/types';
import type { FunctionsDefinitions, Processor, Step } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';

interface AvailableFunctions {
  store: AppStateStore;
  functionsDefinitions: FunctionsDefinitions;
  extraFunctionDefinitions?: FunctionsDefinitions;
}

interface StepRequest extends AvailableFunctions {
  functionId: string;
  /** Has no effect, because the executor passes its own processor to each step. */
  processor?: Partial<Processor>;
}

/** Returns undefined for an unknown id, a disabled record or an unknown function. */
export function buildFunctionProcess(request: StepRequest): Step | undefined {
  const { store, functionId, functionsDefinitions, extraFunctionDefinitions } = request;
  const { functions } = store.getState().buildOrders;
  if (!functions || !Object.hasOwn(functions, functionId)) return undefined;
  const record = functions[functionId];
  if (!record || record.executionStatus === 'disabled') return undefined;
  const callable =
    extraFunctionDefinitions?.[record.function] ?? functionsDefinitions[record.function];
  return callable && { record, callable, functionsDefinitions, extraFunctionDefinitions };
}

export function buildFunctionProcesses(
  functionIds: FunctionIds | undefined,
  available: AvailableFunctions,
): Step[] {
  const steps: Step[] = [];
  for (const functionId of functionIds ?? []) {
    const step = buildFunctionProcess({ ...available, functionId });
    if (step) steps.push(step);
  }
  return steps;
}
