import { dataPath } from './dataPath';
import { isRecord } from './databaseTree';
import { HttpError } from './http';
import { CHATS, reachStage, stages } from './orderStages';
import { drivers } from './seed/members';
import type { Cloud } from './types';

type Order = Record<string, unknown>;
interface Work {
  database: Cloud['database'];
  now: number;
  id: string;
  order: Order;
  /** The shopper's chat partner. Defaults to the driver, or to the store if there is no driver. */
  from: 'store' | 'driver';
  text: string;
}

const [driverId, driver] = Object.entries(drivers)[0]!;

const merge = ({ database, id }: Work, changes: Order, collection = 'Pedidos') =>
  database.write(
    Object.entries(changes).map(([key, value]) => ({
      path: dataPath(`${collection}/${id}/${key}`).split('/'),
      value,
    })),
  );

const assignDriver = (work: Work) =>
  merge(work, { 'Repartidor id': driverId, 'Repartidor nombre': driver.name });

function reach(work: Work, position: number) {
  const stage = stages[position];
  if (!stage) throw new HttpError(409, 'The order is already at its last stage');
  merge(work, reachStage(stage, work.order.Division, work.now));
}

/** Simulates what the store's and the drivers' apps do with an order, one step at a time. */
const steps: Record<string, (work: Work) => void> = {
  stage: (work) => reach(work, stages.findIndex(({ status }) => status === work.order.Status) + 1),
  driver: assignDriver,
  message(work) {
    const { now: Time, from, text, order } = work;
    const Sender = from === 'driver' ? driverId : `store-${String(order.Division)}`;
    const message = { Mensaje: text, Sender, Time, Leido: false };
    work.database.set(dataPath(`Pedidos/${work.id}/${CHATS[from]}/${Time}`), message);
  },
  read(work) {
    const chat = work.order[CHATS[work.from]];
    for (const [key, message] of Object.entries(isRecord(chat) ? chat : {})) {
      if (!isRecord(message) || message.Sender !== work.order['Cliente id']) continue;
      work.database.set(dataPath(`Pedidos/${work.id}/${CHATS[work.from]}/${key}/Leido`), true);
    }
  },
  complete(work) {
    if (!work.order['Repartidor id'] && !work.order.recogerTienda) assignDriver(work);
    reach(work, stages.length - 1);
    const done = work.database.read(dataPath(`Pedidos/${work.id}`)) as Order;
    merge(work, done, 'Pedidos Completados');
    merge(work, { Cliente: done['Cliente id'] }, 'Calificaciones pendientes');
  },
};

export function workOnOrder(id: string, body: Record<string, unknown>, cloud: Cloud) {
  const { database } = cloud;
  const order = database.read(dataPath(`Pedidos/${id}`));
  if (!isRecord(order)) throw new HttpError(404, `No order ${id}`);
  const step = String(body.step);
  if (!Object.hasOwn(steps, step)) {
    throw new HttpError(400, `No step ${step}; there are ${Object.keys(steps).join(', ')}`);
  }
  const from = body.from ?? (order['Repartidor id'] ? 'driver' : 'store');
  const text = typeof body.text === 'string' ? body.text : 'Tu pedido va muy bien.';
  const work = { database, now: cloud.now(), id, order, text };
  steps[step]!({ ...work, from: from === 'driver' ? 'driver' : 'store' });
  return database.read(dataPath(`Pedidos/${id}`));
}
