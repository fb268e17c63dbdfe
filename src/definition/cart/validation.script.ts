import { findOffer, readNumber } from '../catalogue/offers.script';
import type { Columns, ProductRecord } from '../catalogue/productRecord';

import type { Cart, Line } from './line';
import { quantityOf, stockOf, unitPriceOf, weightOf } from './quantity.script';
import { toCents } from './subtotal.script';

/** How the branch sells by now. */
interface Sale {
  columns: Columns;
  now: number;
}

interface Asked {
  line: Line;
  product: ProductRecord;
  columns: Columns;
}

/** What a piece costs of a product that is sold by weight may stand in the index alone. */
export function findPiecePrice({ line, product, columns }: Asked) {
  const isNeeded = product.UNIDAD === 'KG' && line.Unidad !== 'KG';
  return [isNeeded && !(columns.PRECIO_PIEZA in product) ? 'inIndex' : 'known'] as const;
}

interface Found {
  /** Of the line. */
  key: string;
  /** Missing when the store no longer has it. */
  product?: ProductRecord;
  /** Read for the price of a piece. */
  inIndex?: ProductRecord;
}

/** A line as it is sold by now; nothing when nothing is left of it. */
function checkLine(line: Line, product: ProductRecord, { columns, now }: Sale) {
  const isWeighed = line.Unidad === 'KG';
  const ordered = quantityOf(line);
  const left = Math.min(ordered, stockOf({ product, columns }));
  const [, { price, toPay }] = findOffer({ product, columns, now });
  const unit = product.UNIDAD;
  const unitPrice = unitPriceOf(line, {
    unit,
    kiloPrice: readNumber(toPay),
    piecePrice: readNumber(unit === 'KG' ? product[columns.PRECIO_PIEZA] : toPay),
  });
  // what has no regular price is not for sale, whatever its offer says
  if (!(left > 0 && readNumber(price) > 0 && unitPrice > 0)) return undefined;

  const Total = toCents(left * unitPrice);
  // less than a cent comes of rounding
  const isRepriced = !(Math.abs(Total - Number(line.Total) * (left / ordered)) < 0.0099);
  if (left === ordered) return { line: { ...line, Total }, isRepriced, isCut: false };
  const cut = isWeighed ? { Cantidad: weightOf(left), CantidadGRPZ: left } : { Cantidad: left };
  return { line: { ...line, Total, ...cut }, isRepriced, isCut: true };
}

/** Up to four names, or three and how many more there are. */
const shorten = (names: readonly string[]) =>
  names.length > 4
    ? [`${names.slice(0, 3).join(', ')} y ${names.length - 3} productos más`]
    : names;

const tell = (title: string, names: readonly string[]) =>
  names.length > 0 ? [`${title}: ${names.join(', ')}`] : [];

interface Args extends Sale {
  /** As it is by now: the shopper may have changed it while the products were read. */
  cart: Cart;
  /** One for each line, but nothing for those whose product could not be read. */
  found: readonly (Found | undefined)[];
}

/** The cart at the branch's prices, cut to its stock; lines of which nothing is left go. */
export function bringUpToDate({ cart, found, columns, now }: Args) {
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
    const piece = columns.PRECIO_PIEZA;
    const product = { [piece]: read?.inIndex?.[piece], ...read?.product };
    const sold = checkLine(line, product, { columns, now });
    if (!sold || sold.isCut || sold.line.Total !== Number(line.Total)) isChanged = true;
    if (sold) checked[key] = sold.line;
    // an older release wrote lines without a name
    if (!line.Nombre) return;
    if (!sold) soldOut.push(line.Nombre);
    if (sold?.isCut) fewer.push(`${line.Nombre} (${sold.line.Cantidad})`);
    if (sold?.isRepriced) repriced.push(line.Nombre);
  });

  const notice = [
    ...tell('Agotado', soldOut),
    ...tell('Solo quedan', fewer),
    ...tell('Cambió el precio', shorten(repriced)),
  ].join('\n');
  return [isChanged ? 'changed' : 'same', { checked, notice, isComplete }] as const;
}
