import type { BrowserContextOptions, Page } from 'playwright-core';

import { addressOfPlace, places, type PlaceName } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import {
  controlOf,
  customDataPath,
  fillCart,
  openHome,
  PARCELS,
  see,
  showsIn,
  tap,
  type Entry,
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
/** Opens the checkout page of a demo member with a cart of 300 pesos. */
export async function openCheckout(shop: Shop, member: string, options?: BrowserContextOptions) {
  const page = await openHome(shop, member, options);
  await fillCart(page, PARCELS);
  await toCheckout(page);
  return page;
}

/** Waits for these sums, because the old ones show for a moment after a return to the page. */
export async function seeSums(page: Page, shipping: string, total: string) {
  await showsIn(page, checkout.total, total);
  await showsIn(page, checkout.shipping, shipping);
}

export function livesAt(shop: Shop, member: string, name: PlaceName) {
  const home = { direccion: addressOfPlace(name), ...places[name] };
  for (const [key, value] of Object.entries(home)) {
    shop.cloud.database.set(`${customDataPath(member)}/${key}`, value);
  }
}

/** All charges requested from the card service: the amount in centavos and the response status. */
export const chargesOf = ({ cloud }: Shop) =>
  cloud.log.entries
    .filter(({ service, path }) => service === 'conekta' && String(path).endsWith('/charges'))
    .map(({ body, status }) => [(body as Entry).amount, status]);
export const timesPaid = (shop: Shop) =>
  chargesOf(shop).filter(([, status]) => status === 200).length;
