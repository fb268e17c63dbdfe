/** What differs from branch to branch stands in a column of each: "PRECIO_7120". */
export const COLUMNS = {
  PRECIO: 'PRECIO_',
  PRECIOOFERTA: 'PRECIOOFERTA_',
  INICIOOFERTA: 'INICIOOFERTA_',
  FINOFERTA: 'FINOFERTA_',
  TIPOOFERTA: 'OFERTA_',
  EXISTENCIA: 'EXISTENCIA_',
  PRECIO_PIEZA: 'PRECIO_PIEZA_',
};
export type Column = keyof typeof COLUMNS;
type BranchColumn = `${string}_${string}`;
/** The app value `selectores`: how the chosen branch's columns are called. */
export type Columns = Record<Column, BranchColumn>;

/** A product as the store's database and its index know it. */
export interface ProductRecord {
  /** The code once more: the index finds products by it. */
  objectID?: string;
  CODIGO?: string;
  /** The name that shoppers read; favourites are kept by it. */
  DESCRIPCION?: string;
  CATEGORIA?: string;
  /** The category under which the app's home page shows it. */
  CATEGORIAAPP?: string;
  /** "KG" is sold by weight: it has the price and the stock of kilograms. */
  UNIDAD?: string;
  /** Pictures by their width. */
  URLS128?: string;
  URLS256?: string;
  URLS512?: string;
  [column: BranchColumn]: unknown;
}
