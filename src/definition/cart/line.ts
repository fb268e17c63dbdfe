/** A line of the cart, which an order takes over as it is. Older releases wrote numbers as texts. */
export interface Line {
  /** The product's code; its key in the cart has a "WEKO" behind it. */
  Codigo: string;
  Nombre: string;
  Imagen: string;
  CATEGORIAAPP: string;
  /**
   * "KG" is weighed. What is sold by weight can also be bought by piece, as "PZ". `quantity.script.ts`
   * counts and prices by it.
   */
  Unidad: string;
  /** "ok" after "Por pieza" or one piece less, "no" after "Por peso"; this app does not read it. */
  GuardoPZ?: 'ok' | 'no';
  /** Grams, or the pieces that were asked for: the stock may have had fewer. */
  CantidadGRPZ: number | string;
  /** As the cart shows it: "300GR", "1.5KG", or the pieces that are bought. */
  Cantidad: number | string;
  /** Of the whole line, in pesos: its offer is already off. */
  Total: number | string;
  /** The stock when it was added, in grams or pieces. */
  EXISTENCIA: number;
  Comentarios?: string;
}

export type Cart = Record<string, Line>;
