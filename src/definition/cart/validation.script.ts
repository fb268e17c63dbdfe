import { readNumber } from '../catalogue/offers.script';
import type { Columns, ProductRecord } from '../catalogue/productRecord';

import type { Cart, Line } from './line';
import { quantityOf, stockOf } from './quantity.script';
import { toCents } from './subtotal.script';

type CartColumns = Pick<Columns, 'EXISTENCIA' | 'PRECIO' | 'PRECIO_PIEZA'>;

interface Found {
  /** Of the line. */
  key: string;
  /** Missing when the store no longer has it. */
  product?: ProductRecord;
  /** With its offer; of what is sold by weight, for a kilogram. */
  price?: unknown;
}

interface Checked {
  /** Missing when nothing is left of it. */
  now?: Line;
  isRepriced?: boolean;
  isCut?: boolean;
}

function checkLine(line: Line, { product = {}, price }: Found, columns: CartColumns): Checked {
  const isWeighed = line.Unidad === 'KG';
  const soldByWeight = product.UNIDAD === 'KG';
  // what was weighed is sold in packs by now: grams are no packs
  if (isWeighed && !soldByWeight) return {};

  const ordered = quantityOf(line);
  const left = Math.min(ordered, stockOf({ product, columns }));
  const unitPrice = readNumber(soldByWeight && !isWeighed ? product[columns.PRECIO_PIEZA] : price);
  // what has no regular price is not for sale, whatever its offer says
  const isForSale = readNumber(product[columns.PRECIO]) > 0;
  if (!(isForSale && left > 0 && unitPrice > 0)) return {};

  const Total = toCents(isWeighed ? left * (unitPrice / 1000) : left * unitPrice);
  // less than a cent comes of rounding
  const isRepriced = !(Math.abs(Total - Number(line.Total) * (left / ordered)) < 0.0099);
  if (left === ordered) return { now: { ...line, Total }, isRepriced };
  if (!isWeighed) return { now: { ...line, Total, Cantidad: left }, isRepriced, isCut: true };
  const Cantidad = left > 999 ? `${left / 1000}KG` : `${left}GR`;
  return { now: { ...line, Total, Cantidad, CantidadGRPZ: left }, isRepriced, isCut: true };
}

/** Up to four names, or three and how many more there are. */
const shorten = (names: readonly string[]) =>
  names.length > 4
    ? [`${names.slice(0, 3).join(', ')} y ${names.length - 3} productos más`]
    : names;

const tell = (title: string, names: readonly string[]) =>
  names.some(Boolean) ? [`${title}: ${names.filter(Boolean).join(', ')}`] : [];

interface Args {
  /** As it is by now: the shopper may have changed it while the products were read. */
  cart: Cart;
  /** One for each line, but nothing for those whose product could not be read. */
  found: readonly (Found | undefined)[];
  columns: CartColumns;
}

/** The cart at the branch's prices, cut to its stock; lines of which nothing is left go. */
export function bringUpToDate({ cart, found, columns }: Args) {
  const checked: Cart = {};
  const soldOut: string[] = [];
  const fewer: string[] = [];
  const repriced: string[] = [];
  let isComplete = true;
  let isChanged = false;

  Object.entries(cart).forEach(([key, line]) => {
    const read = found.find((one) => one?.key === key);
    if (!read && line.Codigo) {
      isComplete = false;
      checked[key] = line;
      return;
    }
    const { now, isRepriced, isCut } = checkLine(line, read ?? { key }, columns);
    if (!now || isCut || now.Total !== Number(line.Total)) isChanged = true;
    if (!now) {
      soldOut.push(line.Nombre);
      return;
    }
    checked[key] = now;
    if (isCut) fewer.push(`${line.Nombre} (${now.Cantidad})`);
    if (isRepriced) repriced.push(line.Nombre);
  });

  const notice = [
    ...tell('Agotado', soldOut),
    ...tell('Solo quedan', fewer),
    ...tell('Cambió el precio', shorten(repriced)),
  ].join('\n');
  return [isChanged ? 'changed' : 'same', { checked, notice, isComplete }] as const;
}
