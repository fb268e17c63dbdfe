import type { Line } from './line';

/** How much of its product a line holds, in grams or pieces. */
export const quantityOf = (line: Line) =>
  parseFloat(String(line.Unidad === 'KG' ? line.CantidadGRPZ : line.Cantidad)) || 0;
