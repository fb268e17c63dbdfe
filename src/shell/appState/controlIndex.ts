import type { ControlIndex, ControlInfo } from './state';

const BUCKETS = 512;

/** Ids of one page differ in their last letters only, time-based ones only before the first dash. */
const DIFFERENT = [5, 6, 7, -3, -2, -1];

const bucketOf = (id: string) => {
  let hash = 0;
  for (const place of DIFFERENT) {
    hash = (hash * 31 + id.charCodeAt(place < 0 ? id.length + place : place)) | 0;
  }
  return hash & (BUCKETS - 1);
};

/**
 * Typing one letter changes a control and those around it, among thousands. Copying all entries
 * for that would take longer than drawing the letter, so a change copies a few short lists.
 */
export class BucketedControlIndex implements ControlIndex {
  private constructor(private readonly buckets: readonly (readonly ControlInfo[])[]) {}

  static readonly empty = new BucketedControlIndex(Array.from({ length: BUCKETS }, () => []));

  get(id: string) {
    return this.buckets[bucketOf(id)]?.find(({ control }) => control.id === id);
  }

  /** A new index; an entry without info is left out. */
  with(changes: ReadonlyMap<string, ControlInfo | undefined>) {
    const buckets = [...this.buckets];
    for (const [id, info] of changes) {
      const others = (buckets[bucketOf(id)] ?? []).filter(({ control }) => control.id !== id);
      buckets[bucketOf(id)] = info ? [...others, info] : others;
    }
    return new BucketedControlIndex(buckets);
  }
}
