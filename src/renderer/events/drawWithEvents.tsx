import type { ReactElement } from 'react';

import { valueIsArray } from '@/shell/values';

import type { ControlEventCallbacks } from './controlCreateEventCallbacksFromDefinition';
import { NO_CALLBACKS, useControlEvents, type ControlWithEvents } from './useControlEvents';
import { useOnLoad } from './useOnLoad';

type Draw = (callbacks: ControlEventCallbacks) => ReactElement;

function RunningEvents({ control, draw }: { control: ControlWithEvents; draw: Draw }) {
  const callbacks = useControlEvents(control);
  useOnLoad(control, callbacks);
  return draw(callbacks);
}

/** Most boxes and texts of a page have no events, and do without all that goes with them. */
export const drawWithEvents = (control: ControlWithEvents, draw: Draw) =>
  valueIsArray(control.events) && control.events.length > 0 ? (
    <RunningEvents control={control} draw={draw} />
  ) : (
    draw(NO_CALLBACKS)
  );
