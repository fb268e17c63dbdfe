import type { Column, Columns, ProductRecord } from './productRecord';

/** Such an offer is a bonus on the club card, not a lower price. */
export const CLUB_BONUS = '103';

/** A number, or a text that is one whole. Of "1,299.00" `parseFloat` would make a peso. */
export const readNumber = (value: unknown) =>
  /^\s*-?\d+(\.\d+)?\s*$/.test(String(value)) ? Number(value) : NaN;

interface Asked {
  product: ProductRecord | undefined;
  columns: Columns | undefined;
  now: number;
}

/** Whether the branch has an offer for a product now, and of which kind. */
export function findOffer({ product, columns, now }: Asked) {
  const read = (column: Column) => columns && product?.[columns[column]];
  const prices = { price: read('PRECIO'), offer: read('PRECIOOFERTA') };
  const applies =
    readNumber(prices.offer) > 0 &&
    now >= readNumber(read('INICIOOFERTA')) &&
    now <= readNumber(read('FINOFERTA'));
  if (!applies) return ['none', prices] as const;
  return [String(read('TIPOOFERTA')) === CLUB_BONUS ? 'bonus' : 'offer', prices] as const;
}
