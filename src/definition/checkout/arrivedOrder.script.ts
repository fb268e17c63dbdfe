import type { Cart, Line } from '../cart/line';
import { quantityOf, weightOf } from '../cart/quantity.script';
import { toCents } from '../cart/subtotal.script';

/** Returns the part of a cart line that was not ordered: all of it if its unit has changed. */
function restOf(line: Line, ordered: Line | undefined): Line | undefined {
  if (!ordered || ordered.Unidad !== line.Unidad) return line;
  const wanted = quantityOf(line);
  const left = wanted - quantityOf(ordered);
  if (!(left > 0)) return undefined;
  const Cantidad = line.Unidad === 'KG' ? weightOf(left) : left;
  const Total = toCents((Number(line.Total) * left) / wanted);
  return { ...line, Cantidad, CantidadGRPZ: left, Total };
}

/** Removes the ordered quantities from the cart. Another tab may have added more meanwhile. */
export function notOrdered({ cart, ordered = {} }: { cart: Cart; ordered?: Cart }) {
  const rest: Cart = {};
  Object.entries(cart).forEach(([key, line]) => {
    const left = restOf(line, ordered[key]);
    if (left) rest[key] = left;
  });
  return Object.keys(rest).length > 0 ? rest : undefined;
}
