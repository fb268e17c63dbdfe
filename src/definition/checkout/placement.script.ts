import type { Cart } from '../cart/line';
import { addUp, toCents } from '../cart/subtotal.script';

export const compareSum = ({ cart, subtotal }: { cart: Cart; subtotal: number }) =>
  [addUp({ lines: cart }) === toCents(subtotal) ? 'same' : 'changed'] as const;
