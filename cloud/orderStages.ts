/** The way of an order through the store, with the field that keeps when each stage was reached. */
export const stages = [
  { status: 'Solicitud', time: 'TimeSolicitud' },
  { status: 'En proceso', time: 'TimeEnProceso' },
  { status: 'En ruta', time: 'TimeEnRuta' },
  { status: 'Concluido', time: 'TimeConcluido' },
] as const;

export type Stage = (typeof stages)[number];

/** The fields that change when an order reaches a stage, with the keys that the store lists by. */
export const reachStage = ({ status, time }: Stage, division: unknown, now: number) => ({
  Status: status,
  [time]: now,
  INDEX_Estatus: `${String(division)}+${status}`,
  status_timestamp: `${status}${now}`,
});

/** Where an order keeps what its shopper and the other side write to each other. */
export const CHATS = {
  store: 'Chat usuario restaurante',
  driver: 'Chat usuario repartidor',
} as const;
