import type { Column, Columns, ProductRecord } from './productRecord';

/** The offer type for a bonus on the club card instead of a lower price. */
export const CLUB_BONUS = '103';

/** Reads a number, also from a text, or gives NaN. `parseFloat` would read "1,299.00" as 1. */
export const readNumber = (value: unknown) =>
  /^\s*-?\d+(\.\d+)?\s*$/.test(String(value)) ? Number(value) : NaN;

interface Asked {
  product: ProductRecord | undefined;
  columns: Columns | undefined;
  now: number;
}

/** Returns which kind of offer the branch has for a product now, and the product's prices. */
export function findOffer({ product, columns, now }: Asked) {
  const read = (column: Column) => columns && product?.[columns[column]];
  const price = read('PRECIO');
  const offer = read('PRECIOOFERTA');
  const applies =
    readNumber(offer) > 0 &&
    now >= readNumber(read('INICIOOFERTA')) &&
    now <= readNumber(read('FINOFERTA'));
  const isBonus = String(read('TIPOOFERTA')) === CLUB_BONUS;
  const kind = !applies ? 'none' : isBonus ? 'bonus' : 'offer';
  // a bonus is credited to the club card, so the regular price is charged
  return [kind, { price, offer, toPay: kind === 'offer' ? offer : price }] as const;
}
