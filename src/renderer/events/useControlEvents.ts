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

/**
 * One callback for each event type that the control defines. A new `events` list builds them anew,
 * and a set `triggeredEvent` then fires again: hand over the same list while nothing changed.
 */
export function useControlEvents(control: ControlWithEvents): ControlEventCallbacks {
  const { id, triggeredEvent } = control;
  const appProcessor = useContext(defaultRendererContext).functions.processor;
  const store = useAppStateStore();
  // Set when the store is made: no control has to watch them.
  const state = store.getState();
  const areEnabled = appStateSelectFunctionsAreEnabled(state);
  const definitions = appStateSelectFunctionsDefinitions(state);
  const processor = appProcessor.root.getControlRunContext(id)?.processor ?? appProcessor;
  const events = controlEventsEnsureNoLegacy(control.events);

  const callbacks = useMemo(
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

  useEffect(() => {
    if (triggeredEvent) callbacks[triggeredEvent]?.();
  }, [callbacks, triggeredEvent]);

  return callbacks;
}
