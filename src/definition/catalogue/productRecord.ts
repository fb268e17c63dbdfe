/** Each branch has columns of its own, such as "PRECIO_7120". These are their prefixes. */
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
/** The app value `selectores`: the column names of the chosen branch. */
export type Columns = Record<Column, BranchColumn>;

/** A product record in the store's database. It may lack the price per piece. */
export interface ProductRecord {
  CODIGO?: string;
  /** The name that shoppers see, which is also the key of a favourite. */
  DESCRIPCION?: string;
  CATEGORIA?: string;
  /** The category under which the app lists the product, for example on the home page. */
  CATEGORIAAPP?: string;
  /** "KG" if sold by weight: the price is then per kilogram, and the stock in kilograms. */
  UNIDAD?: string;
  [column: BranchColumn]: unknown;
}

/** A product record in the search index and on the home page. It has more fields. */
export interface IndexedProduct extends ProductRecord {
  /** The product's id in the search index, which is its code. */
  objectID?: string;
  /** Addresses of the product's pictures, by width in px. */
  URLS128?: string;
  URLS256?: string;
  URLS512?: string;
}
