import type { ControlEvent } from '@/definition/controlRecords';
import { createEmptyFunctionOutputs } from '@/processor/evaluator/outputs';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { FunctionsDefinitions, Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';

export type ControlEventCallback = (eventOutputs?: unknown) => void;
export type ControlEventCallbacks = Readonly<Record<string, ControlEventCallback | undefined>>;

interface EventCallbacksArgs {
  functionsAreEnabled: boolean;
  functionsDefinitions: FunctionsDefinitions;
  processor: Processor;
  store: AppStateStore;
  controlId: string;
  events: ControlEvent[];
}

/**
 * Returns one callback per event type, which runs the event's steps. Each call starts without step
 * outputs, so that steps never read outputs of an earlier call.
 */
export function controlCreateEventCallbacksFromDefinition({
  functionsAreEnabled,
  functionsDefinitions,
  processor,
  store,
  controlId,
  events,
}: EventCallbacksArgs): ControlEventCallbacks {
  const callbacks: Record<string, ControlEventCallback> = Object.create(null);
  if (!functionsAreEnabled) return callbacks;
  for (const { type } of events) {
    const process = events.flatMap((event) => (event.type === type ? event.process : []));
    callbacks[type] ??= (eventOutputs) => {
      const steps = buildFunctionProcesses(process, { store, functionsDefinitions });
      const run = {
        store,
        processor,
        controlCallerId: controlId,
        eventOutputs,
        lastFunctionsOutputs: createEmptyFunctionOutputs(),
      };
      void executeProcessesFactory(run)(undefined, steps);
    };
  }
  return callbacks;
}
