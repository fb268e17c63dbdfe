import type { Cart, Line } from './line';
import { quantityOf } from './quantity.script';

const hasEnough = (one: Line | undefined, other: Line) =>
  one && (one.Unidad !== other.Unidad || quantityOf(one) >= quantityOf(other));

/**
 * Merges lines into the cart. If a product is already there, the larger quantity stays. If one
 * quantity is in grams and the other in pieces, the line of the cart stays.
 */
export function addLines({ cart = {}, lines }: { cart?: Cart; lines: Cart | readonly Line[] }) {
  if (!lines || typeof lines !== 'object') return ['failed'] as const;
  const added: Cart = {};
  Object.entries(lines).forEach(([place, line]) => {
    if (!line || typeof line !== 'object') return;
    // builds the key from the product's code, because older orders are lists or use other keys
    const key = line.Codigo ? `${line.Codigo}WEKO` : place;
    const before = added[key] ?? cart[key];
    if (hasEnough(before, line)) return;
    added[key] = before?.Comentarios ? { ...line, Comentarios: before.Comentarios } : line;
  });
  const isNew = Object.keys(added).length > 0;
  return [isNew ? 'added' : 'there', { ...cart, ...added }] as const;
}
