import type { Value } from '../dsl';

/**
 * What members write for the driver. Each text has three names: `saved` in the saved address and in
 * the `controls` of both address forms, `page` in the values of the address pages, and `member` in
 * the member's data, from which each order copies it under the same name.
 */
export const driverTexts = [
  { saved: 'notes', page: 'notas', member: 'direccionNotas' },
  { saved: 'referencias', page: 'referencias', member: 'direccionReferencias' },
] as const;

/** All texts that the address forms ask for. `nombre` is the member's own name, such as "Casa". */
export const addressTexts = [{ saved: 'nombre', page: 'etiqueta' }, ...driverTexts] as const;

/** An address saved by a member. */
export interface SavedAddress extends Record<(typeof addressTexts)[number]['saved'], string> {
  direccion: string;
  latitude: number;
  longitude: number;
  /** Distance to the member's branch at the time of saving, in kilometers. */
  distancia?: number;
}

/** Builds a record from texts. `entry` returns the name and the value for each of them. */
export const mapTexts = <Text, Name extends string>(
  texts: readonly Text[],
  entry: (text: Text) => readonly [Name, Value],
) => Object.fromEntries(texts.map(entry)) as Record<Name, Value>;
