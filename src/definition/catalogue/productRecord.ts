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
/** The app value `selectores`: how the chosen branch's columns are called. */
export type Columns = Record<Column, string>;

/** A product as the store's database and its index know it. */
export interface ProductRecord {
  /** The code, which the index has here, too. */
  objectID?: string;
  CODIGO?: string;
  /** The name that shoppers read; favourites are kept by it. */
  DESCRIPCION?: string;
  CATEGORIAAPP?: string;
  /** "KG" is sold by weight: its price is that of a kilogram, its stock is in kilograms. */
  UNIDAD?: string;
  URLS256?: string;
  URLS512?: string;
  [column: string]: unknown;
}
