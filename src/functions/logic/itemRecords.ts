import { valueIsArray } from '@/shell/values';

/** What the records that run for one element read as the output of the kind that walks them. */
export interface ItemRecord {
  /** The position in a list, the name in a record. */
  key: string | number;
  item: unknown;
  index: number;
}

export const itemRecordsOf = (collection: object): ItemRecord[] =>
  valueIsArray(collection)
    ? Array.from(collection, (item, index) => ({ key: index, item, index }))
    : Object.entries(collection).map(([key, item], index) => ({ key, item, index }));

/** The kept elements, in the form of the collection that they come from. */
export const collectionOf = (items: ItemRecord[], source: object) =>
  valueIsArray(source)
    ? items.map(({ item }) => item)
    : Object.fromEntries(items.map(({ key, item }) => [key, item]));
