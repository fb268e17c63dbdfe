/** A line of the cart, and later of the order. Older releases stored its numbers as texts. */
export interface Line {
  /** The product's code. The key of the line in the cart is this code and "WEKO". */
  Codigo: string;
  Nombre: string;
  Imagen: string;
  CATEGORIAAPP: string;
  /**
   * "KG" if bought by weight; anything else means pieces, also of a product that is sold by weight.
   * Decides how to read the quantity, see `quantity.script.ts`.
   */
  Unidad: string;
  /** "ok" after "Por pieza" or the minus button, "no" after "Por peso". Not read by this app. */
  GuardoPZ?: 'ok' | 'no';
  /** Grams, or the pieces that the shopper chose, even if the stock was smaller. */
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
