import type { Connection } from './badConnection';
import type { Ending } from './runFlow';

type Inputs = Record<string, unknown>;
/** The answers of services, by the name of the API module or built-in function that calls them. */
export type Services = Record<string, (inputs: Inputs) => Ending>;

const NO_RESPONSE: Ending = ['error', {}];
const refuse = (type: string): Ending => ['error', { type, details: [{ message: type }] }];

/**
 * The possible outcomes of a charge that reaches the card service. `faulty` means that the card is
 * charged, but the response is an error.
 */
export const CHARGE_FATES = [
  'paid',
  'refused',
  'declined',
  'unconfirmed',
  'pending',
  'faulty',
] as const;
export type ChargeFate = (typeof CHARGE_FATES)[number];

const customer = {
  id: 'cus_1',
  phone: '5512345678',
  payment_sources: { data: [{ id: 'visa' }, { id: 'mastercard' }] },
};

interface CardOrder {
  state: 'open' | 'paid' | 'declined' | 'unconfirmed' | 'pending';
  charges: { id: string }[];
}

/** A card service that charges each order at most once. */
export function buildCardService({ send }: Connection, fateOf: (card: string) => ChargeFate) {
  const orders: CardOrder[] = [];

  const charge = (order: CardOrder, fate: ChargeFate): Ending => {
    if (order.state !== 'open' && order.state !== 'declined') {
      return refuse('precondition_required_error');
    }
    if (fate === 'refused') return refuse('processing_error');
    const id = `charge ${order.charges.length}`;
    order.charges.unshift({ id });
    order.state = fate === 'faulty' ? 'paid' : fate;
    if (fate === 'faulty') return refuse('api_error');
    if (fate === 'pending') return NO_RESPONSE;
    return ['success', { data: { id, status: fate === 'unconfirmed' ? 'pending_payment' : fate } }];
  };

  const show = ({ state, charges }: CardOrder): Ending => {
    const payment_status = state === 'paid' || state === 'declined' ? state : 'pending_payment';
    const next_action = state === 'unconfirmed' ? { type: 'redirect_to_url' } : null;
    return ['success', { data: { payment_status, next_action, charges: { data: [...charges] } } }];
  };

  const services: Services = {
    'Obtener un cliente': () => ['success', { data: customer }],
    'Crear un checkout': () =>
      send(NO_RESPONSE, () => {
        const id = orders.push({ state: 'open', charges: [] }) - 1;
        return ['success', { data: { id: String(id) } }];
      }),
    'Crear Cargo': ({ 'Id Orden': id, 'Id Tarjeta': card }) =>
      send(NO_RESPONSE, () => charge(orders[Number(id)]!, fateOf(String(card)))),
    'Obtener una orden': ({ 'Id Orden': id }) => send(NO_RESPONSE, () => show(orders[Number(id)]!)),
  };

  const countPaid = () => orders.filter(({ state }) => state === 'paid').length;
  const completePendingCharges = () =>
    orders.forEach((order) => {
      if (order.state === 'pending') order.state = 'paid';
    });
  return { services, countPaid, completePendingCharges };
}

/** The store's database. Rejects a write if the stored version of the order is newer. */
export function buildStore({ send }: Connection, product: object) {
  const orders: Record<string, Inputs> = {};

  const write = (id: string, order: Inputs): Ending => {
    const given = Object.entries(order).filter(([, value]) => value !== undefined);
    const merged = { ...orders[id], ...Object.fromEntries(given) };
    const isOld = Number(merged['Time pedido']) < Number(orders[id]?.['Time pedido']);
    if (isOld) return ['errorProcess'];
    orders[id] = merged;
    return ['sucessProcess'];
  };

  const services: Services = {
    getDataDB({ pathOnDb }) {
      const [collection, id = ''] = pathOnDb as string[];
      if (collection !== 'Pedidos') return ['successProcess', product];
      return send(['errorProcess'], () =>
        orders[id] ? ['successProcess', orders[id]] : ['onNoData'],
      );
    },
    setDataDB({ updates }) {
      const [[collection, id, order]] = updates as [[string, string, Inputs]];
      if (collection !== 'Pedidos') return ['sucessProcess'];
      return send(['errorProcess'], () => write(id, order));
    },
  };
  return { orders, services };
}
