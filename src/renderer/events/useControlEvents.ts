import { useContext, useEffect, useMemo } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import {
  appStateSelectFunctionsAreEnabled,
  appStateSelectFunctionsDefinitions,
} from '@/shell/appState/selectors';

import { useAppStateStore } from './appStateHooks';
import {
  controlCreateEventCallbacksFromDefinition,
  type ControlEventCallbacks,
} from './controlCreateEventCallbacksFromDefinition';
import { controlEventsEnsureNoLegacy } from './controlEventsEnsureNoLegacy';

export interface ControlWithEvents {
  id: string;
  events?: unknown;
  triggeredEvent?: string;
}

export const NO_CALLBACKS: ControlEventCallbacks = {};

/** Returns one callback per event type. A new `events` list creates new callbacks. */
export function useEventCallbacks(control: ControlWithEvents): ControlEventCallbacks {
  const { id } = control;
  const appProcessor = useContext(defaultRendererContext).functions.processor;
  const store = useAppStateStore();
  // Reads the steps without subscribing: they never change after the store has been created.
  const state = store.getState();
  const areEnabled = appStateSelectFunctionsAreEnabled(state);
  const definitions = appStateSelectFunctionsDefinitions(state);
  const processor = appProcessor.root.getControlRunContext(id)?.processor ?? appProcessor;
  const events = controlEventsEnsureNoLegacy(control.events);

  return useMemo(
    () =>
      events.length === 0
        ? NO_CALLBACKS
        : controlCreateEventCallbacksFromDefinition({
            functionsAreEnabled: areEnabled,
            functionsDefinitions: definitions,
            processor,
            store,
            controlId: id,
            events,
          }),
    [areEnabled, definitions, processor, store, id, events],
  );
}

/**
 * Runs the event that a step has named in the control's `triggeredEvent`. Runs it again if
 * `callbacks` is a new object, so the control's `events` must keep their identity.
 */
export function useTriggeredEvent(
  { triggeredEvent }: ControlWithEvents,
  callbacks: ControlEventCallbacks,
) {
  useEffect(() => {
    if (triggeredEvent) callbacks[triggeredEvent]?.();
  }, [callbacks, triggeredEvent]);
}

export function useControlEvents(control: ControlWithEvents): ControlEventCallbacks {
  const callbacks = useEventCallbacks(control);
  useTriggeredEvent(control, callbacks);
  return callbacks;
}
