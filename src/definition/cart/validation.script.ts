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

interface Found {
  /** Of the line. */
  key: string;
  /** Missing when the store no longer has it. */
  product?: ProductRecord;
}

interface Lines {
  cart: Cart;
  /** One for each line, but nothing for those whose product could not be read. */
  found: readonly (Found | undefined)[];
  columns: Columns;
}

/** What a piece costs of a product that is sold by weight may stand in the index alone. */
const isPricedInIndex = (line: Line, product: ProductRecord, columns: Columns) =>
  product.UNIDAD === 'KG' && line.Unidad !== 'KG' && !(columns.PRECIO_PIEZA in product);

/** What to ask the index for. */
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
  /** In their order; null for what the index lacks. */
  results?: readonly (ProductRecord | null)[];
}

/** Nothing when the index has not told what a piece of the line costs at this branch. */
function addPiecePrice(line: Line, product: ProductRecord, columns: Columns, pieces?: Pieces) {
  if (!isPricedInIndex(line, product, columns)) return product;
  const price = columns.PRECIO_PIEZA;
  const isAsked = ({ objectID, attributesToRetrieve }: Pieces['requests'][number]) =>
    objectID === line.Codigo && attributesToRetrieve.includes(price);
  const inIndex = pieces?.results?.[pieces.requests.findIndex(isAsked)];
  if (inIndex === undefined) return undefined;
  return { ...product, [price]: inIndex?.[price] };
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

/** There is some left, but its pieces have lost their price. */
const isWeighedOnly = (line: Line, product: ProductRecord, columns: Columns) =>
  line.Unidad !== 'KG' &&
  product.UNIDAD === 'KG' &&
  !(readNumber(product[columns.PRECIO_PIEZA]) > 0) &&
  stockOf({ product, columns }) > 0;

/** Up to four names, or three and how many more there are. */
const shorten = (names: readonly string[]) =>
  names.length > 4
    ? [`${names.slice(0, 3).join(', ')} y ${names.length - 3} productos más`]
    : names;

const tell = (title: string, names: readonly string[]) =>
  names.length > 0 ? [`${title}: ${names.join(', ')}`] : [];

/** The cart is that of now: the shopper may have changed it while the products were read. */
interface Args extends Lines, Sale {
  pieces?: Pieces;
}

/** The cart at the branch's prices, cut to its stock; lines of which nothing is left go. */
export function bringUpToDate({ cart, found, pieces, columns, now }: Args) {
  const checked: Cart = {};
  const soldOut: string[] = [];
  const weighed: string[] = [];
  const fewer: string[] = [];
  const repriced: string[] = [];
  const unpriced: string[] = [];
  let isComplete = true;
  let isChanged = false;

  Object.entries(cart).forEach(([key, line]) => {
    const read = found.find((one) => one?.key === key);
    const product = addPiecePrice(line, read?.product ?? {}, columns, pieces);
    if (!product || (!read && line.Codigo)) {
      isComplete = false;
      if (!product) unpriced.push(line.Nombre);
      checked[key] = line;
      return;
    }
    const sold = checkLine(line, product, { columns, now });
    if (!sold || sold.isCut || sold.line.Total !== Number(line.Total)) isChanged = true;
    if (sold) checked[key] = sold.line;
    // an older release wrote lines without a name
    if (!line.Nombre) return;
    if (!sold) (isWeighedOnly(line, product, columns) ? weighed : soldOut).push(line.Nombre);
    if (sold?.isCut) fewer.push(`${line.Nombre} (${sold.line.Cantidad})`);
    if (sold?.isRepriced) repriced.push(line.Nombre);
  });

  const notice = [
    ...tell('Agotado', soldOut),
    ...tell('Ya solo por peso', weighed),
    ...tell('Solo quedan', fewer),
    ...tell('Cambió el precio', shorten(repriced)),
  ].join('\n');
  const unchanged = isComplete ? 'same' : unpriced.length > 0 ? 'unpriced' : 'unknown';
  return [
    isChanged ? 'changed' : unchanged,
    { checked, notice, unpriced: shorten(unpriced).join(', ') },
  ] as const;
}
