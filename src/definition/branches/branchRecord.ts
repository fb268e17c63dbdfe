/** A branch as the store's administration keeps it under "Tiendas". */
export interface Branch {
  /** Its code, as a member's `sucursal` has it. "0" is a placeholder and no branch. */
  division: string;
  /** Its name: of a member that is `sucursal nombre`. */
  sucursal: string;
  direccion: string;
  telefono: string;
  latitude: string;
  longitude: string;
  /** In kilometers; without it the branch delivers everywhere. */
  distanciaMax: string;
  /** By weekday, such as "lunes"; missing until the store has entered them. */
  Horarios: object;
}
