import type { Line } from './line';
import { quantityOf } from './quantity.script';

interface Args {
  line: Line;
  /** As the product is sold by now. */
  unit: string;
  kiloPrice: number;
  piecePrice: number;
  stock: number;
}

/**
 * A line has the price and the stock of its day, and the product may be sold another way by now:
 * grams are no packs.
 */
export function atPricesOfNow({ line, unit, kiloPrice, piecePrice, stock }: Args) {
  const quantity = Math.min(quantityOf(line), stock);
  const isWeighed = line.Unidad === 'KG';
  const gramPrice = unit === 'KG' ? kiloPrice / 1000 : 0;
  const total = quantity * (isWeighed ? gramPrice : piecePrice);
  const shown = { quantity, total, isWeighed, comment: line.Comentarios };
  return [total > 0 ? 'sold' : 'notSold', shown] as const;
}
