import type { Line } from './line';
import { quantityOf, unitPriceOf, type Prices } from './quantity.script';

interface Args extends Prices {
  line: Line;
  stock: number;
}

/**
 * Updates a line to current prices and stock. Returns `notSold` if the product is sold out or no
 * longer sold in the line's unit.
 */
export function atPricesOfNow({ line, stock, ...prices }: Args) {
  const quantity = Math.min(quantityOf(line), stock);
  const total = quantity * unitPriceOf(line, prices);
  const shown = { quantity, total, isWeighed: line.Unidad === 'KG', comment: line.Comentarios };
  return [total > 0 ? 'sold' : 'notSold', shown] as const;
}
