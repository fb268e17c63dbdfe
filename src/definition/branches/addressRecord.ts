import type { Value } from '../dsl';

/** An address saved by a member. */
export interface SavedAddress {
  /** The member's own name for the address, such as "Casa". */
  nombre: string;
  direccion: string;
  latitude: number;
  longitude: number;
  /** Distance to the member's branch at the time of saving, in kilometers. */
  distancia?: number;
  notes: string;
  referencias: string;
}

/**
 * What members write for the driver. Each text has three names: `saved` in the saved address and in
 * the `controls` of both address forms, `page` in the values of the address pages, and `member` in
 * the member's data, from which each order copies it under the same name.
 */
export const driverTexts = [
  { saved: 'notes', page: 'notas', member: 'direccionNotas' },
  { saved: 'referencias', page: 'referencias', member: 'direccionReferencias' },
] as const;

/** All texts that the address forms ask for. */
export const addressTexts = [{ saved: 'nombre', page: 'etiqueta' }, ...driverTexts] as const;

/** Builds a record from texts. `entry` returns the name and the value for each of them. */
export const mapTexts = <Text, Name extends string>(
  texts: readonly Text[],
  entry: (text: Text) => readonly [Name, Value],
) => Object.fromEntries(texts.map(entry)) as Record<Name, Value>;
