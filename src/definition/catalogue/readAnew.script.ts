import type { Columns, ProductRecord } from './productRecord';

interface Args {
  shown: ProductRecord;
  read: ProductRecord;
  columns: Columns;
}

/** What the page shows of a product, as the store sells it by now. */
export function updateShown({ shown, read, columns }: Args) {
  // the shopper may have opened another one meanwhile
  if (read.CODIGO !== shown.CODIGO) return ['another'] as const;
  const now = { ...shown, ...read };
  // an offer can have been taken back; the price of a piece may stand in the index alone
  Object.values(columns)
    .filter((name) => !(name in read) && name !== columns.PRECIO_PIEZA)
    .forEach((name) => delete now[name]);
  return [JSON.stringify(now) === JSON.stringify(shown) ? 'same' : 'changed', now] as const;
}
