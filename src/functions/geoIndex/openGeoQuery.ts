import {
  child,
  endAt,
  get,
  onChildAdded,
  onChildChanged,
  onChildRemoved,
  onValue,
  orderByPriority,
  query,
  startAt,
  type DatabaseReference,
  type DataSnapshot,
} from 'firebase/database';
import {
  distanceBetween,
  geohashQueryBounds,
  type Geopoint,
  type GeohashRange,
} from 'geofire-common';

import { isLocation } from './isLocation';

export interface Circle {
  center: Geopoint;
  /** In kilometres. */
  radius: number;
}

interface Handlers {
  key_entered: (key: string, location: Geopoint, distance: number, data: unknown) => void;
  key_moved: (key: string, location: Geopoint, distance: number, data: unknown) => void;
  key_exited: (key: string) => void;
  ready: () => void;
}

type Report = <Event extends keyof Handlers>(
  event: Event,
  ...values: Parameters<Handlers[Event]>
) => void;

/** Returns a function that reports whether an entry has entered, moved in or left the circle. */
function buildTracker({ center, radius }: Circle, report: Report) {
  const inside = new Map<string, Geopoint>();
  return (key: string, snapshot: DataSnapshot) => {
    const location: unknown = snapshot.child('l').val();
    const distance = isLocation(location) ? distanceBetween(center, location) : Infinity;
    const before = inside.get(key);
    if (!isLocation(location) || distance > radius) {
      if (inside.delete(key)) report('key_exited', key);
      return;
    }
    inside.set(key, location);
    if (before && before[0] === location[0] && before[1] === location[1]) return;
    const event = before ? 'key_moved' : 'key_entered';
    report(event, key, location, distance, snapshot.child('data').val());
  };
}

/** Listens to all index entries near the circle. Returns a function that stops listening. */
function listen(
  reference: DatabaseReference,
  circle: Circle,
  ranges: GeohashRange[],
  report: Report,
) {
  const track = buildTracker(circle, report);
  const checkChanged = (snapshot: DataSnapshot) => track(snapshot.key ?? '', snapshot);
  // Reads a removed entry again, because it may only have moved to another geohash range.
  const checkRemoved = ({ key }: DataSnapshot) =>
    void get(child(reference, key ?? ''))
      .then((snapshot) => track(key ?? '', snapshot))
      .catch((error) => console.error(error));
  let pending = ranges.length;
  const listeners = ranges.flatMap(([first, last]) => {
    const range = query(reference, orderByPriority(), startAt(first), endAt(last));
    return [
      onChildAdded(range, checkChanged),
      onChildChanged(range, checkChanged),
      onChildRemoved(range, checkRemoved),
      onValue(range, () => --pending === 0 && report('ready'), { onlyOnce: true }),
    ];
  });
  return () => listeners.forEach((end) => end());
}

/** Watches the positions within a circle until all handlers are cancelled. */
export function openGeoQuery(reference: DatabaseReference, circle: Circle) {
  const ranges = geohashQueryBounds(circle.center, circle.radius * 1000);
  const handlers = new Map<symbol, Partial<Handlers>>();
  const report: Report = (event, ...values) =>
    handlers.forEach((handler) =>
      (handler[event] as ((...all: typeof values) => void) | undefined)?.(...values),
    );
  let stop: (() => void) | undefined;
  // Waits until the caller has added all handlers, because cached entries are reported at once.
  queueMicrotask(() => {
    if (handlers.size > 0) stop = listen(reference, circle, ranges, report);
  });
  return {
    on<Event extends keyof Handlers>(event: Event, handler: Handlers[Event]) {
      const id = Symbol(event);
      handlers.set(id, { [event]: handler });
      return {
        cancel() {
          handlers.delete(id);
          if (handlers.size === 0) stop?.();
        },
      };
    },
  };
}
