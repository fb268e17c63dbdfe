import type { BrowserContextOptions, Page } from 'playwright-core';

import { places, type PlaceName } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import {
  controlOf,
  dataPath,
  fillCart,
  memberPath,
  openHome,
  PARCELS,
  see,
  tap,
  type Shop,
} from './shopper';

const { checkout, home } = controls;

export async function toCheckout(page: Page) {
  await see(page, 'Para tu mascota');
  await controlOf(page, home.cart).tap();
  await see(page, 'DESPENSA BASICA');
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido');
}
/** The checkout page of a demo member, with a cart of 300 pesos. */
export async function openCheckout(shop: Shop, member: string, options?: BrowserContextOptions) {
  const page = await openHome(shop, member, options);
  await fillCart(page, PARCELS);
  await toCheckout(page);
  return page;
}

/** After a return the sums of before show for a moment. */
export async function seeSums(page: Page, shipping: string, total: string) {
  await see(page, total);
  await controlOf(page, checkout.shipping).getByText(shipping, { exact: true }).waitFor();
}

export const memberData = (member: string) => `${memberPath(member)}/customData`;
export function livesAt(shop: Shop, member: string, name: PlaceName) {
  for (const [key, value] of Object.entries(places[name])) {
    shop.cloud.database.set(`${memberData(member)}/${key}`, value);
  }
}

export type Entry = Record<string, unknown>;
/** Orders that were not there on the first day. */
export function placedOrders(shop: Shop) {
  const orders = (shop.cloud.database.read(dataPath('Pedidos')) ?? {}) as Record<string, Entry>;
  return Object.entries(orders).filter(([id]) => !id.startsWith('demo-'));
}
