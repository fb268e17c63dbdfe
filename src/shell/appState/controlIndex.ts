import type { ControlIndex, ControlInfo } from './state';

const BUCKETS = 512;

/**
 * Positions of the characters that are hashed; negative ones count from the end. Most ids differ at
 * their end, time-based UUIDs just before their first dash.
 */
const HASHED_POSITIONS = [5, 6, 7, -3, -2, -1];

const bucketOf = (id: string) => {
  let hash = 0;
  for (const place of HASHED_POSITIONS) {
    hash = (hash * 31 + id.charCodeAt(place < 0 ? id.length + place : place)) | 0;
  }
  return hash & (BUCKETS - 1);
};

/**
 * Finds controls by id. There are thousands of controls, and each typed letter changes a few. To
 * keep typing fast, a change only copies the buckets that it affects.
 */
export class BucketedControlIndex implements ControlIndex {
  private constructor(private readonly buckets: readonly (readonly ControlInfo[])[]) {}

  static readonly empty = new BucketedControlIndex(Array.from({ length: BUCKETS }, () => []));

  get(id: string) {
    return this.buckets[bucketOf(id)]?.find(({ control }) => control.id === id);
  }

  /** Returns a new index with these changes; undefined removes an entry. */
  with(changes: ReadonlyMap<string, ControlInfo | undefined>) {
    const buckets = [...this.buckets];
    for (const [id, info] of changes) {
      const others = (buckets[bucketOf(id)] ?? []).filter(({ control }) => control.id !== id);
      buckets[bucketOf(id)] = info ? [...others, info] : others;
    }
    return new BucketedControlIndex(buckets);
  }
}
