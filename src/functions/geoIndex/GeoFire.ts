import { child, type DatabaseReference } from 'firebase/database';
import { geohashForLocation, validateKey, type Geopoint } from 'geofire-common';

import { readOnce } from '@/processor/database/readOnce';
import { remove, setWithPriority } from '@/processor/database/writes';

import { openGeoQuery, type Circle } from './openGeoQuery';

/** Keyed positions below one node of the database, found by where they lie. */
export class GeoFire {
  constructor(private readonly reference: DatabaseReference) {}

  /** The key's own entry: without this test an empty key would mean the whole index. */
  private entry(key: unknown) {
    validateKey(key as string);
    return child(this.reference, key as string);
  }

  /** Queries go by the geohash, which stands in the entry and as its priority. */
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
