import { valueIsArray } from '@/shell/values';

/** The output that the steps of a loop read for the current element. */
export interface ItemRecord {
  /** The item's index in a list, or its property name in a record. */
  key: string | number;
  item: unknown;
  index: number;
}

export const itemRecordsOf = (collection: object): ItemRecord[] =>
  valueIsArray(collection)
    ? Array.from(collection, (item, index) => ({ key: index, item, index }))
    : Object.entries(collection).map(([key, item], index) => ({ key, item, index }));

/** Turns the items into a list if `source` is a list, otherwise into a record. */
export const collectionOf = (items: ItemRecord[], source: object) =>
  valueIsArray(source)
    ? items.map(({ item }) => item)
    : Object.fromEntries(items.map(({ key, item }) => [key, item]));
