/**
 * An address saved by a member. The page values for `nombre` and `notes` are called "etiqueta" and
 * "notas".
 */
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
