import { randomBytes } from 'node:crypto';

import { isRecord } from '../databaseTree';
import { bodyOf, HttpError } from '../http';
import type { Call } from '../http';
import type { Cloud, CloudState } from '../types';

interface Card {
  id: string;
  type: 'card';
  brand: string;
  last4: string;
  name: string;
}
export interface CardCustomer {
  id: string;
  email: string;
  name?: string;
  phone?: string;
  cards: Card[];
}
export interface CardOrder {
  id: string;
  customerId: string;
  /** In centavos, like all amounts of this service. */
  amount: number;
  /** The latest charge; earlier ones were declined. */
  charge?: Charge;
}
interface Charge {
  id: string;
  /** "pending_payment": the bank is waiting for the cardholder to confirm the payment. */
  status: 'paid' | 'declined' | 'pending_payment';
}
type Body = Record<string, unknown>;

const SMALLEST_ORDER = 1000;

const ERROR_TYPES: Record<number, string> = {
  401: 'authentication_error',
  402: 'processing_error',
  404: 'resource_not_found_error',
  409: 'conflict_error',
  422: 'parameter_validation_error',
  428: 'precondition_required_error',
};
/**
 * Builds the body of an error. Its `type` tells the app whether the payment was refused or its
 * outcome is unknown.
 */
export const cardError = (status: number, message: string) => ({
  object: 'error',
  type: ERROR_TYPES[status] ?? 'api_error',
  details: [{ message }],
});
const refuse = (status: number, message: string) =>
  new HttpError(status, message, cardError(status, message));
const newId = (kind: string) => `${kind}_${randomBytes(12).toString('hex')}`;
const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

const listOfCards = (cards: Card[], most: number) => ({
  object: 'list',
  has_more: cards.length > most,
  total: cards.length,
  data: cards.slice(0, most),
});

/** How many cards are listed with a customer, and on a page of the card list. */
const CARDS_WITH_CUSTOMER = 5;
const PAGE_SIZE = { default: 20, max: 250 };

/** Leaves out the list of cards if the customer has none, like the real service. */
const shown = ({ cards, ...customer }: CardCustomer) => ({
  ...customer,
  object: 'customer',
  ...(cards.length > 0 && { payment_sources: listOfCards(cards, CARDS_WITH_CUSTOMER) }),
});

const pageOfCards = ({ cards }: CardCustomer, query: URLSearchParams) =>
  listOfCards(cards, Math.min(Number(query.get('limit') ?? PAGE_SIZE.default), PAGE_SIZE.max));

const shownOrder = ({ id, amount, charge }: CardOrder) => ({
  object: 'order',
  id,
  amount,
  currency: 'MXN',
  payment_status: charge?.status ?? null,
  charges: charge ? { object: 'list', data: [charge] } : null,
  ...(charge?.status === 'pending_payment' && { next_action: { type: 'redirect_to_url' } }),
});

/** Reads the card from a token, which only contains harmless data: brand, last digits, name. */
function cardOfToken(token: unknown, state: CloudState): Card {
  const packed = text(token)?.replace(/^tok_/, '') ?? '';
  if (state.usedCardTokens.includes(packed)) throw refuse(422, 'The token was used before');
  try {
    const { brand, last4, name } = JSON.parse(Buffer.from(packed, 'base64url').toString()) as Card;
    if (!text(brand) || !/^\d{4}$/.test(text(last4) ?? '')) throw new Error('not a card');
    state.usedCardTokens.push(packed);
    return { id: newId('src'), type: 'card', brand, last4, name: text(name) ?? '' };
  } catch {
    throw refuse(422, 'The token is not valid');
  }
}

function customers({ method, query }: Call, body: Body, state: CloudState) {
  if (method === 'GET') {
    const found = Object.values(state.cardCustomers).filter(
      ({ email }) => !query.has('email') || email === query.get('email'),
    );
    return { object: 'list', data: found.map(shown) };
  }
  const email = text(body.email);
  if (!email) throw refuse(422, 'The customer needs an e-mail address');
  const id = newId('cus');
  state.cardCustomers[id] = {
    id,
    email,
    name: text(body.name),
    phone: text(body.phone),
    cards: [],
  };
  return shown(state.cardCustomers[id]);
}

function oneCustomer(
  { method, query }: Call,
  [id = '', part, cardId]: string[],
  body: Body,
  state: CloudState,
) {
  const customer = Object.hasOwn(state.cardCustomers, id) ? state.cardCustomers[id] : undefined;
  if (!customer) throw refuse(404, `No customer ${id}`);
  if (part === undefined) {
    if (method === 'PUT') {
      for (const key of ['email', 'name', 'phone'] as const) {
        customer[key] = text(body[key]) ?? customer[key]!;
      }
    }
    return shown(customer);
  }
  if (method === 'GET' && part === 'payment_sources') return pageOfCards(customer, query);
  if (method === 'POST' && part === 'payment_sources') {
    const card = cardOfToken(body.token_id, state);
    customer.cards.push(card);
    return card;
  }
  const card = customer.cards.find((one) => one.id === cardId);
  if (method !== 'DELETE' || !card) throw refuse(404, `No card ${cardId}`);
  customer.cards = customer.cards.filter((one) => one !== card);
  return { ...card, deleted: true };
}

const listOf = (value: unknown) => (Array.isArray(value) ? value : []).filter(isRecord);

function createOrder(body: Body, state: CloudState) {
  const customerId = isRecord(body.customer_info)
    ? text(body.customer_info.customer_id)
    : undefined;
  if (!customerId || !state.cardCustomers[customerId]) throw refuse(422, 'The customer is unknown');
  const amount = listOf(body.line_items).reduce(
    (sum, { unit_price, quantity }) => sum + Number(unit_price) * Number(quantity),
    0,
  );
  if (!Number.isInteger(amount) || amount < SMALLEST_ORDER) {
    throw refuse(422, `An order needs at least ${SMALLEST_ORDER} centavos`);
  }
  const id = newId('ord');
  state.cardOrders[id] = { id, customerId, amount };
  return shownOrder(state.cardOrders[id]);
}

function findOrder(id: string, state: CloudState) {
  const order = state.cardOrders[id];
  if (!order) throw refuse(404, `No order ${id}`);
  return order;
}

/** The outcome of a charge by the card's last four digits. Charges to other cards succeed. */
const OUTCOMES: Record<string, Charge['status'] | 'refused'> = {
  '0002': 'refused',
  '0127': 'declined',
  '3220': 'pending_payment',
};

function charge(orderId: string, body: Body, state: CloudState) {
  const order = findOrder(orderId, state);
  if (order.charge && order.charge.status !== 'declined') {
    throw refuse(428, 'The order has a charge already');
  }
  if (Number(body.amount) !== order.amount)
    throw refuse(422, 'The amount is not that of the order');
  const sourceId = isRecord(body.payment_method)
    ? body.payment_method.payment_source_id
    : undefined;
  const card = state.cardCustomers[order.customerId]?.cards.find(({ id }) => id === sourceId);
  if (!card) throw refuse(422, 'The customer has no such card');
  const outcome = OUTCOMES[card.last4] ?? 'paid';
  // stores the charge before an error is thrown, because orders keep refused charges, too
  order.charge = {
    id: newId('chg'),
    status: outcome === 'refused' ? 'declined' : outcome,
  };
  if (outcome === 'refused') throw refuse(402, 'The card was declined');
  return { object: 'charge', amount: order.amount, ...order.charge };
}

/** Serves the card service, which stores customers, their cards, orders and charges. */
export function cards(call: Call, cloud: Cloud) {
  const [collection, ...rest] = call.path.split('/').filter(Boolean);
  const body = bodyOf(call);
  const answer = () => {
    if (collection === 'customers' && !rest.length) return customers(call, body, cloud.state);
    if (collection === 'customers') return oneCustomer(call, rest, body, cloud.state);
    if (collection === 'orders' && call.method === 'POST') {
      if (!rest.length) return createOrder(body, cloud.state);
      if (rest[1] === 'charges') return charge(rest[0]!, body, cloud.state);
    }
    if (collection === 'orders' && call.method === 'GET' && rest.length === 1) {
      return shownOrder(findOrder(rest[0]!, cloud.state));
    }
    throw refuse(404, 'Unknown request');
  };
  const result = answer();
  if (call.method !== 'GET') cloud.scheduleSave();
  return { body: result };
}
