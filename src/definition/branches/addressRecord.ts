/** An address that a member has saved. Pages hand `nombre` on as `etiqueta`, and `notes` as `notas`. */
export interface SavedAddress {
  /** What the member calls it, such as "Casa". */
  nombre: string;
  direccion: string;
  latitude: number;
  longitude: number;
  /** To the member's branch when it was saved, in kilometers. */
  distancia?: number;
  notes: string;
  referencias: string;
}
