import { child, type DatabaseReference } from 'firebase/database';
import { geohashForLocation, validateKey, type Geopoint } from 'geofire-common';

import { readOnce } from '@/processor/database/readOnce';
import { remove, setWithPriority } from '@/processor/database/writes';

import { openGeoQuery, type Circle } from './openGeoQuery';

/** Stores positions by key below one database node and finds them by area. */
export class GeoFire {
  constructor(private readonly reference: DatabaseReference) {}

  /** Throws for an invalid key, because "/", for example, would address the whole index. */
  private entry(key: unknown) {
    validateKey(key as string);
    return child(this.reference, key as string);
  }

  /** Also stores the geohash as the node's priority, because queries search by priority. */
  async set(key: string, location: Geopoint, data?: unknown) {
    const g = geohashForLocation(location);
    const entry = { g, l: location, ...(data !== undefined && { data }) };
    await setWithPriority(this.entry(key), entry, g);
  }

  async get(key: unknown): Promise<{ location: unknown; data: unknown } | null> {
    const snapshot = await readOnce(this.entry(key));
    return snapshot.exists()
      ? { location: snapshot.child('l').val(), data: snapshot.child('data').val() }
      : null;
  }

  async remove(key: unknown) {
    await remove(this.entry(key));
  }

  query(circle: Circle) {
    return openGeoQuery(this.reference, circle);
  }
}
