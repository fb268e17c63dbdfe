import { findOffer, readNumber } from '../catalogue/offers.script';
import type { Columns, ProductRecord } from '../catalogue/productRecord';

import type { Cart, Line } from './line';
import { quantityOf, stockOf, unitPriceOf, weightOf } from './quantity.script';
import { toCents } from './subtotal.script';

/** The branch, given by its column names, and the time for which prices are calculated. */
interface Sale {
  columns: Columns;
  now: number;
}

interface Found {
  /** The key of the line in the cart. */
  key: string;
  /** Undefined if the store no longer has the product. */
  product?: ProductRecord;
}

interface Lines {
  cart: Cart;
  /**
   * One entry for each line that the cart had when the products were read. An entry is undefined if
   * its product could not be read.
   */
  found: readonly (Found | undefined)[];
  columns: Columns;
}

/** Whether the price per piece has to come from the search index, because the database lacks it. */
const isPricedInIndex = (line: Line, product: ProductRecord, columns: Columns) =>
  product.UNIDAD === 'KG' && line.Unidad !== 'KG' && !(columns.PRECIO_PIEZA in product);

/** Lists the prices per piece that have to be read from the search index. */
export function listPieces({ cart, found, columns, indexName }: Lines & { indexName: string }) {
  const requests = found.flatMap((one) => {
    const line = one && cart[one.key];
    if (!line || !one.product || !isPricedInIndex(line, one.product, columns)) return [];
    return [{ indexName, objectID: line.Codigo, attributesToRetrieve: [columns.PRECIO_PIEZA] }];
  });
  return [requests.length > 0 ? 'some' : 'none', requests] as const;
}

interface Pieces {
  requests: readonly { objectID: string; attributesToRetrieve: readonly string[] }[];
  /** The products in the order of `requests`, or null for those that the index does not have. */
  results?: readonly (ProductRecord | null)[];
}

/**
 * Adds the price per piece from the search index to the product. Returns undefined if the index has
 * not responded for this branch: the request has failed, or the shopper has changed the branch.
 */
function addPiecePrice(line: Line, product: ProductRecord, columns: Columns, pieces?: Pieces) {
  if (!isPricedInIndex(line, product, columns)) return product;
  const price = columns.PRECIO_PIEZA;
  const isAsked = ({ objectID, attributesToRetrieve }: Pieces['requests'][number]) =>
    objectID === line.Codigo && attributesToRetrieve.includes(price);
  const inIndex = pieces?.results?.[pieces.requests.findIndex(isAsked)];
  if (inIndex === undefined) return undefined;
  return { ...product, [price]: inIndex?.[price] };
}

/** The current price of a gram or a piece, or 0 if the product is not for sale. */
function priceNow(line: Line, product: ProductRecord, { columns, now }: Sale) {
  const [, { price, toPay }] = findOffer({ product, columns, now });
  // without a regular price the product is not for sale, even with an offer
  if (!(readNumber(price) > 0)) return 0;
  const unit = product.UNIDAD;
  const piecePrice = readNumber(unit === 'KG' ? product[columns.PRECIO_PIEZA] : toPay);
  return unitPriceOf(line, { unit, kiloPrice: readNumber(toPay), piecePrice });
}

/** Whether the product is still in stock, but no longer has a price per piece. */
const isWeighedOnly = (line: Line, product: ProductRecord, columns: Columns) =>
  line.Unidad !== 'KG' &&
  product.UNIDAD === 'KG' &&
  !(readNumber(product[columns.PRECIO_PIEZA]) > 0) &&
  stockOf({ product, columns }) > 0;

/** The result of checking one line of the cart. */
interface Checked {
  state: 'same' | 'changed' | 'unpriced' | 'unknown';
  /** The updated line. Undefined if it is removed from the cart. */
  line?: Line;
  // one field for each notice: it has the product's name if the notice applies to this line
  soldOut?: string;
  weighedOnly?: string;
  fewer?: string;
  repriced?: string;
  unpriced?: string;
}

/** Updates a line to the branch's current price, and reduces it to the stock. */
function checkLine(line: Line, product: ProductRecord, sale: Sale): Checked {
  const name = line.Nombre;
  const ordered = quantityOf(line);
  const left = Math.min(ordered, stockOf({ product, columns: sale.columns }));
  const price = priceNow(line, product, sale);
  if (!(left > 0 && price > 0)) {
    const reason = isWeighedOnly(line, product, sale.columns) ? 'weighedOnly' : 'soldOut';
    return { state: 'changed', [reason]: name };
  }

  const Total = toCents(left * price);
  // a difference of less than a cent is only due to rounding
  const isRepriced = !(Math.abs(Total - Number(line.Total) * (left / ordered)) < 0.0099);
  const repriced = isRepriced ? name : undefined;
  if (left === ordered) {
    const state = Total === Number(line.Total) ? 'same' : 'changed';
    return { state, line: { ...line, Total }, repriced };
  }
  const cut =
    line.Unidad === 'KG' ? { Cantidad: weightOf(left), CantidadGRPZ: left } : { Cantidad: left };
  const fewer = name && `${name} (${cut.Cantidad})`;
  return { state: 'changed', line: { ...line, Total, ...cut }, repriced, fewer };
}

/** Returns up to four names, or the first three and the number of others. */
const shorten = (names: readonly string[]) =>
  names.length > 4
    ? [`${names.slice(0, 3).join(', ')} y ${names.length - 3} productos más`]
    : names;

const tell = (title: string, names: readonly string[]) =>
  names.length > 0 ? [`${title}: ${names.join(', ')}`] : [];

/** `cart` may have lines that `found` lacks: shoppers can add some while the products are read. */
interface Args extends Lines, Sale {
  pieces?: Pieces;
}

/** Updates the cart to the branch's current prices and stock. Removes lines without any stock. */
export function bringUpToDate({ cart, found, pieces, columns, now }: Args) {
  const lines = Object.entries(cart).map(([key, line]): Checked & { key: string } => {
    const read = found.find((one) => one?.key === key);
    const product = addPiecePrice(line, read?.product ?? {}, columns, pieces);
    if (!product) return { key, line, state: 'unpriced', unpriced: line.Nombre };
    if (!read && line.Codigo) return { key, line, state: 'unknown' };
    return { key, ...checkLine(line, product, { columns, now }) };
  });

  // lines from an older release may have no name
  const names = (of: Exclude<keyof Checked, 'line' | 'state'>) =>
    lines.flatMap((line) => line[of] || []);
  const notice = [
    ...tell('Agotado', names('soldOut')),
    ...tell('Ya solo por peso', names('weighedOnly')),
    ...tell('Solo quedan', names('fewer')),
    ...tell('Cambió el precio', shorten(names('repriced'))),
  ].join('\n');
  const checked = Object.fromEntries(lines.flatMap(({ key, line }) => (line ? [[key, line]] : [])));
  const has = (state: Checked['state']) => lines.some((line) => line.state === state);
  const outcome = (['changed', 'unpriced', 'unknown'] as const).find(has) ?? 'same';
  return [outcome, { checked, notice, unpriced: shorten(names('unpriced')).join(', ') }] as const;
}
