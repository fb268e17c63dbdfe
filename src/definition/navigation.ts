import { buildSettings } from '@/shell/buildSettings';

import { concat, isLoggedIn, openURL } from './builtInFunctions';
import { DESTINATION } from './checkout/shownMember';
import { compute, input, last, run, withId, type Steps } from './dsl';
import { pages } from './pageIds';
import { push, replace } from './steps';

export type Guard = readonly [id: string, signedIn: string, signedOut: string];

/** Opens the page for members, and the sign-in page for everybody else. */
export const signInGuard = (page: string, [id, signedIn, signedOut]: Guard) =>
  withId(
    id,
    isLoggedIn(
      {},
      {
        isLoggedIn: [withId(signedIn, replace(page))],
        isNotLoggedIn: [withId(signedOut, replace(pages.signIn))],
      },
    ),
  );

export const openMember = signInGuard(pages.member, [
  'func_42FJ2R1UEQ4PRTMCDQbnmt',
  'func_g8Qois3yunqFG9qqYTKWmG',
  'func_a8BMUxT4oizac68HC7crds',
]);
export const openOrders = signInGuard(pages.orders, [
  'func_nSLDsqbuxJ7GV2JHHuasnW',
  'func_gjNvfHCLkZM3Q2wk1LUnum',
  'func_sJW7wDpgBMETA3Kqd9Kvis',
]);

export const openFavourites = isLoggedIn(
  {},
  { isLoggedIn: [push(pages.favourites)], isNotLoggedIn: [replace(pages.signIn)] },
);

/** Passes the totals of the checkout page on to the confirmation page. */
export const openConfirmation: Steps = [
  push(pages.confirmation, {
    ...Object.fromEntries(
      ['Envio', 'IVA', 'Subtotal', 'Total', 'getCarrito', 'total_conekta'].map((name) => [
        name,
        input(name),
      ]),
    ),
    direccion: compute(run(DESTINATION)),
  }),
];

/** Opens a WhatsApp chat with the store. */
export const openWhatsAppWithStore = [
  withId(
    'func_qFicVGDtt2vTasf463EGwJ',
    concat({ value1: `https://wa.me/${buildSettings.storePhone}` }),
  ),
  withId('func_1YWknesojiYJnBcngKHq1o', openURL({ url: last() })),
];
