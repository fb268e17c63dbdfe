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
  const price = read('PRECIO');
  const offer = read('PRECIOOFERTA');
  const applies =
    readNumber(offer) > 0 &&
    now >= readNumber(read('INICIOOFERTA')) &&
    now <= readNumber(read('FINOFERTA'));
  const isBonus = String(read('TIPOOFERTA')) === CLUB_BONUS;
  const kind = !applies ? 'none' : isBonus ? 'bonus' : 'offer';
  // the amount of a bonus goes to the club card: the regular price is charged
  return [kind, { price, offer, toPay: kind === 'offer' ? offer : price }] as const;
}
