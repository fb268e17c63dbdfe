import type { Columns, ProductRecord } from './productRecord';

interface Args {
  shown: ProductRecord;
  read: ProductRecord;
  columns: Columns;
}

/** Updates the shown product with the record just read, and tells whether anything has changed. */
export function updateShown({ shown, read, columns }: Args) {
  // the shopper may have opened another product in the meantime
  if (read.CODIGO !== shown.CODIGO) return ['another'] as const;
  const now = { ...shown, ...read };
  // removes columns that the record lacks, such as those of an ended offer, but keeps the price per
  // piece, which may only exist in the search index
  Object.values(columns)
    .filter((name) => !(name in read) && name !== columns.PRECIO_PIEZA)
    .forEach((name) => delete now[name]);
  return [JSON.stringify(now) === JSON.stringify(shown) ? 'same' : 'changed', now] as const;
}
