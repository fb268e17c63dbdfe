import type { Cart } from '../cart/line';
import { toCents } from '../cart/subtotal.script';

export function compareSum({ cart, subtotal }: { cart: Cart; subtotal: number }) {
  const sum = Object.values(cart).reduce((total, line) => total + Number(line.Total), 0);
  return [toCents(sum) === toCents(subtotal) ? 'same' : 'changed'] as const;
}
