import { readNumber } from '../catalogue/offers.script';
import type { Columns, ProductRecord } from '../catalogue/productRecord';

import type { Line } from './line';

/** How much of its product a line holds, in grams or pieces. */
export const quantityOf = (line: Line) =>
  parseFloat(String(line.Unidad === 'KG' ? line.CantidadGRPZ : line.Cantidad)) || 0;

export interface Prices {
  /** How the product is sold by now. */
  unit: string | undefined;
  kiloPrice: number;
  piecePrice: number;
}

/** What one gram or piece of the line costs; nothing when grams became packs. */
export function unitPriceOf(line: Line, { unit, kiloPrice, piecePrice }: Prices) {
  if (line.Unidad !== 'KG') return piecePrice;
  return unit === 'KG' ? kiloPrice / 1000 : 0;
}

interface Sold {
  product: ProductRecord;
  columns: Columns;
}

/** What the branch has: grams of what is sold by weight, or whole pieces. */
export function stockOf({ product, columns }: Sold) {
  const inStock = readNumber(product[columns.EXISTENCIA]) || 0;
  // 1.005 kg are a little less than 1005 g in binary
  return product.UNIDAD === 'KG' ? Math.round(inStock * 1000) : Math.floor(inStock);
}

/** As a line of the cart tells it. */
export const weightOf = (grams: number) => (grams > 999 ? `${grams / 1000}KG` : `${grams}GR`);
