import { readNumber } from '../catalogue/offers.script';
import type { Columns, ProductRecord } from '../catalogue/productRecord';

import type { Line } from './line';

/** The quantity of a line, in grams or pieces. */
export const quantityOf = (line: Line) =>
  parseFloat(String(line.Unidad === 'KG' ? line.CantidadGRPZ : line.Cantidad)) || 0;

export interface Prices {
  /** The unit in which the product is sold now. */
  unit: string | undefined;
  kiloPrice: number;
  piecePrice: number;
}

/**
 * Returns the price of one gram or piece of a line. Returns 0 if the line is in grams, but the
 * product is now only sold by piece.
 */
export function unitPriceOf(line: Line, { unit, kiloPrice, piecePrice }: Prices) {
  if (line.Unidad !== 'KG') return piecePrice;
  return unit === 'KG' ? kiloPrice / 1000 : 0;
}

interface Sold {
  product: ProductRecord;
  columns: Columns;
}

/** The branch's stock: in grams if the product is sold by weight, otherwise in whole pieces. */
export function stockOf({ product, columns }: Sold) {
  const inStock = readNumber(product[columns.EXISTENCIA]) || 0;
  // rounds, because 1.005 * 1000 is slightly less than 1005
  return product.UNIDAD === 'KG' ? Math.round(inStock * 1000) : Math.floor(inStock);
}

/** Formats a weight as the cart shows it, such as "300GR" or "1.5KG". */
export const weightOf = (grams: number) => (grams > 999 ? `${grams / 1000}KG` : `${grams}GR`);
