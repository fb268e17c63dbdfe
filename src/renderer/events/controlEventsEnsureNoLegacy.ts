import type { ControlEvent } from '@/definition/controlRecords';
import { valueIsArray, valueIsRecord, valueIsString } from '@/shell/values';

const NO_EVENTS: ControlEvent[] = [];
const converted = new WeakMap<object, ControlEvent[]>();

/** Older records have the type of the event in `id`. */
const toEvent = (event: unknown): ControlEvent[] => {
  if (!valueIsRecord(event) || !valueIsArray(event.process)) return [];
  const type = event.type ?? event.id;
  const process = event.process.filter(valueIsString);
  return valueIsString(type) ? [{ id: String(event.id), type, process }] : [];
};

/** Returns the same array for the same list, so that callbacks built from it can be reused. */
export function controlEventsEnsureNoLegacy(events: unknown): ControlEvent[] {
  if (!valueIsArray(events)) return NO_EVENTS;
  const known = converted.get(events) ?? events.flatMap(toEvent);
  converted.set(events, known);
  return known;
}
