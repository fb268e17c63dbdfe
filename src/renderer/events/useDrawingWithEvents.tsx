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
  /** Whether `onLoad` runs. False if the control had no events when it was first drawn. */
  isLoading: boolean;
}

function OwnEvents({ control, callbacks, isLoading }: Props) {
  useTriggeredEvent(control, callbacks);
  useOnLoad(control, callbacks, isLoading);
  return null;
}

/**
 * Draws a control and, after it, a component that runs its `onLoad` and `triggeredEvent`. Controls
 * without events skip that component; adding it later does not remount the content.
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
