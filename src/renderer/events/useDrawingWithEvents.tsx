import { useState, type ReactElement } from 'react';

import type { ControlEventCallbacks } from './controlCreateEventCallbacksFromDefinition';
import {
  NO_CALLBACKS,
  useEventCallbacks,
  useTriggeredEvent,
  type ControlWithEvents,
} from './useControlEvents';
import { useOnLoad } from './useOnLoad';

interface Props {
  control: ControlWithEvents;
  callbacks: ControlEventCallbacks;
  /** Events that a drawn control is given come too late for its loading. */
  isLoading: boolean;
}

function OwnEvents({ control, callbacks, isLoading }: Props) {
  useTriggeredEvent(control, callbacks);
  useOnLoad(control, callbacks, isLoading);
  return null;
}

/**
 * What a control draws, and behind it what runs without a press. Most boxes and texts have no
 * events and do without; one that is given some later keeps all that is drawn inside it.
 */
export function useDrawingWithEvents(
  control: ControlWithEvents,
  draw: (callbacks: ControlEventCallbacks) => ReactElement,
) {
  const callbacks = useEventCallbacks(control);
  const hasEvents = callbacks !== NO_CALLBACKS;
  const [hadEvents] = useState(hasEvents);
  const drawn = draw(callbacks);
  if (!hasEvents) return drawn;
  return (
    <>
      {drawn}
      <OwnEvents control={control} callbacks={callbacks} isLoading={hadEvents} />
    </>
  );
}
