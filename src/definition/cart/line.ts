/** A line of the cart, and later of the order. Older releases stored its numbers as texts. */
export interface Line {
  /** The product's code. The key of the line in the cart is this code and "WEKO". */
  Codigo: string;
  Nombre: string;
  Imagen: string;
  CATEGORIAAPP: string;
  /**
   * "KG" if the shopper buys by weight, any other text if she buys pieces. Products sold by weight
   * can be bought either way. `quantityOf` reads the quantity accordingly.
   */
  Unidad: string;
  /** "ok" for pieces, "no" if the shopper has returned to weight. This app never reads the value. */
  GuardoPZ?: 'ok' | 'no';
  /** The quantity in grams, or the chosen number of pieces. It may exceed the stock of pieces. */
  CantidadGRPZ: number | string;
  /** The quantity as shown in the cart: "300GR", "1.5KG", or the number of pieces to buy. */
  Cantidad: number | string;
  /** Price of the whole line in pesos, after any offer. */
  Total: number | string;
  /** The stock at the time of adding, in grams or pieces. */
  EXISTENCIA: number;
  Comentarios?: string;
}

export type Cart = Record<string, Line>;
