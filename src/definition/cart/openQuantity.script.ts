import type { Line } from './line';
import { quantityOf, unitPriceOf, type Prices } from './quantity.script';

interface Args extends Prices {
  line: Line;
  stock: number;
}

/** A line has the price and the stock of its day, and the product may be sold another way by now. */
export function atPricesOfNow({ line, stock, ...prices }: Args) {
  const quantity = Math.min(quantityOf(line), stock);
  const total = quantity * unitPriceOf(line, prices);
  const shown = { quantity, total, isWeighed: line.Unidad === 'KG', comment: line.Comentarios };
  return [total > 0 ? 'sold' : 'notSold', shown] as const;
}
