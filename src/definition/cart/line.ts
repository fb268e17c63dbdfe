/** A line of the cart, and later of the order. Its numbers can also be texts, such as "1". */
export interface Line {
  /** The product's code. Followed by "WEKO", it is the key of the line in the cart. */
  Codigo: string;
  Nombre: string;
  Imagen: string;
  CATEGORIAAPP: string;
  /**
   * "KG" if the shopper buys by weight, any other text if she buys pieces. Products sold by weight
   * can be bought either way.
   */
  Unidad: string;
  /**
   * "ok" after choosing pieces, "no" after going back to weight. This app only stores it with the
   * order, where the store's apps may read it.
   */
  GuardoPZ?: 'ok' | 'no';
  /** The quantity in grams, or the chosen number of pieces, which may exceed the stock. */
  CantidadGRPZ: number | string;
  /** The quantity as shown in the cart: "300GR", "1.5KG", or the number of pieces to buy. */
  Cantidad: number | string;
  /** Price of the whole line in pesos, after any offer. */
  Total: number | string;
  /** The stock when the product was added to the cart, in grams or pieces. */
  EXISTENCIA: number;
  Comentarios?: string;
}

export type Cart = Record<string, Line>;
