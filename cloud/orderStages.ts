/** The stages of an order, each with the field that stores when the order reached it. */
export const stages = [
  { status: 'Solicitud', time: 'TimeSolicitud' },
  { status: 'En proceso', time: 'TimeEnProceso' },
  { status: 'En ruta', time: 'TimeEnRuta' },
  { status: 'Concluido', time: 'TimeConcluido' },
] as const;

export type Stage = (typeof stages)[number];

/** The fields that change with an order's stage. The store searches orders by the last two. */
export const reachStage = ({ status, time }: Stage, division: unknown, now: number) => ({
  Status: status,
  [time]: now,
  INDEX_Estatus: `${String(division)}+${status}`,
  status_timestamp: `${status}${now}`,
});

/** The fields of an order that contain the shopper's chats. */
export const CHATS = {
  store: 'Chat usuario restaurante',
  driver: 'Chat usuario repartidor',
} as const;
