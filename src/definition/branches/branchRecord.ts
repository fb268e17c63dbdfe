/** A branch as stored in the database under "Tiendas". */
export interface Branch {
  /** The branch code, such as "7125". "0" marks a placeholder entry. */
  division: string;
  /** The branch name. In the data of members, however, `sucursal` is the branch code. */
  sucursal: string;
  direccion: string;
  telefono: string;
  latitude: string;
  longitude: string;
  /** Maximum delivery distance in kilometers; without it the branch delivers everywhere. */
  distanciaMax: string;
  /** Opening hours by weekday, such as "lunes"; missing until the store has entered them. */
  Horarios: object;
}
