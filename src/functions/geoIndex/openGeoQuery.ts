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

/** Works out what each change of an entry means for the circle. */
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

/** Reads all entries of the index near the circle; gives what ends the reading. */
function listen(
  reference: DatabaseReference,
  circle: Circle,
  ranges: GeohashRange[],
  report: Report,
) {
  const track = buildTracker(circle, report);
  const follow = (snapshot: DataSnapshot) => track(snapshot.key ?? '', snapshot);
  // An entry that leaves one range may have moved to the next one.
  const look = ({ key }: DataSnapshot) =>
    void get(child(reference, key ?? ''))
      .then((snapshot) => track(key ?? '', snapshot))
      .catch((error) => console.error(error));
  let pending = ranges.length;
  const endings = ranges.flatMap(([first, last]) => {
    const range = query(reference, orderByPriority(), startAt(first), endAt(last));
    return [
      onChildAdded(range, follow),
      onChildChanged(range, follow),
      onChildRemoved(range, look),
      onValue(range, () => --pending === 0 && report('ready'), { onlyOnce: true }),
    ];
  });
  return () => endings.forEach((end) => end());
}

/** Follows the keys within a circle for as long as a handler is left. */
export function openGeoQuery(reference: DatabaseReference, circle: Circle) {
  const ranges = geohashQueryBounds(circle.center, circle.radius * 1000);
  const handlers = new Map<symbol, Partial<Handlers>>();
  const report: Report = (event, ...values) =>
    handlers.forEach((handler) =>
      (handler[event] as ((...all: typeof values) => void) | undefined)?.(...values),
    );
  let stop: (() => void) | undefined;
  // Entries that the database has in hand come at once: by then all handlers must be in place.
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
