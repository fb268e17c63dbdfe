import { valueIsArray } from '@/shell/values';

/** The output that the steps of a loop read for the current element. */
export interface ItemRecord {
  /** In a list the index of the item, in a record its name. */
  key: string | number;
  item: unknown;
  index: number;
}

export const itemRecordsOf = (collection: object): ItemRecord[] =>
  valueIsArray(collection)
    ? Array.from(collection, (item, index) => ({ key: index, item, index }))
    : Object.entries(collection).map(([key, item], index) => ({ key, item, index }));

/** Turns the items into a list or a record again, like the collection that they come from. */
export const collectionOf = (items: ItemRecord[], source: object) =>
  valueIsArray(source)
    ? items.map(({ item }) => item)
    : Object.fromEntries(items.map(({ key, item }) => [key, item]));
