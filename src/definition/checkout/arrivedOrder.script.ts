import type { Cart, Line } from '../cart/line';
import { quantityOf, weightOf } from '../cart/quantity.script';
import { toCents } from '../cart/subtotal.script';

/** Grams and pieces do not compare: such a line stays as it is. */
function restOf(line: Line, ordered: Line | undefined): Line | undefined {
  if (!ordered || ordered.Unidad !== line.Unidad) return line;
  const wanted = quantityOf(line);
  const left = wanted - quantityOf(ordered);
  if (!(left > 0)) return undefined;
  const Cantidad = line.Unidad === 'KG' ? weightOf(left) : left;
  const Total = toCents((Number(line.Total) * left) / wanted);
  return { ...line, Cantidad, CantidadGRPZ: left, Total };
}

/** The cart without the order: another tab may have put more into it meanwhile. */
export function notOrdered({ cart, ordered = {} }: { cart: Cart; ordered?: Cart }) {
  const rest: Cart = {};
  Object.entries(cart).forEach(([key, line]) => {
    const left = restOf(line, ordered[key]);
    if (left) rest[key] = left;
  });
  return Object.keys(rest).length > 0 ? rest : undefined;
}
