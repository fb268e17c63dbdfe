import { compute, given, input, run, type Steps } from '../author';
import { controls } from '../controlIds';
import { isLoggedIn, sendAlert, toggleBottomMenu } from '../kinds';
import { pages } from '../pageIds';
import { modify, push, replace } from '../steps';

type Guard = readonly [id: string, signedIn: string, signedOut: string];

/** Opens a page for members; everybody else signs in first. */
const signInGuard = (page: string, [id, signedIn, signedOut]: Guard) =>
  given(
    id,
    isLoggedIn(
      {},
      {
        isLoggedIn: [given(signedIn, replace(page))],
        isNotLoggedIn: [given(signedOut, replace(pages.signIn))],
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

const furtherGuards = (page: string, ...guards: Guard[]) =>
  guards.map((guard) => signInGuard(page, guard));

/** Takes the sums of the checkout page along. */
export const openConfirmation: Steps = [
  push(pages.confirmation, {
    ...Object.fromEntries(
      ['Envio', 'IVA', 'Subtotal', 'Total', 'getCarrito', 'total_conekta'].map((name) => [
        name,
        input(name),
      ]),
    ),
    direccion: compute(run('hmzw1yaj96UUBYkrx1hdF5')),
  }),
];

/** Ways to pages that ask for a member, for every place that may lead there. */
export const kept: Steps = [
  given(
    'func_PR3xTmeVucygJwMgPu567',
    toggleBottomMenu(
      { close: false },
      {
        successProcess: [
          given('func_pzXW1MqjR2kMgCWQLk9gib', modify(controls.search.field, 'focus', true)),
        ],
      },
    ),
  ),
  given(
    'func_twjJzfKGXQfEopyPDTbGzW',
    toggleBottomMenu(
      { close: true },
      {
        successProcess: [
          given('func_bGFTUk2ahNgeQDKuc8dd91', sendAlert({ title: 'Bottom menu sheet opened' })),
        ],
      },
    ),
  ),
  ...furtherGuards(
    pages.member,
    ['func_5gtSo36S3u9XyV1wB9fBcH', 'func_eapj3BZh4Y9QnBWvb1vVQh', 'func_6E5Ey8fgP8GY5mAjPMTJCf'],
    ['func_8f6jFZwVf9iRp38ikzAD5i', 'func_j6tNE5RUnXiBih6b617kfz', 'func_aPBG18riBwZonieAJJDoEz'],
    ['func_oKG5hFG8F3EzwTCDQVBZTM', 'func_271jDYequpw4ThHZonChmY', 'func_73LF6F2GngmLPLCy1pDabf'],
    ['func_33bMiVfBLLFCeE8zgSsMox', 'func_7XcJMWbCEew57zxgmzWr8L', 'func_vPmx7Q6P7iW7WAYmJz1U3x'],
    ['func_qaFBSVXzW4XJpCNtZZSiRV', 'func_5LWJRUTSjSvVKwg7PzwR7S', 'func_vrR2JhCNdsJHCeznfz3vxA'],
  ),
  ...furtherGuards(
    pages.orders,
    ['func_oeKSLcDPFMrrnNfP2EQV5w', 'func_ace25gCTRJtaZsgkzNDJzb', 'func_RH95RVe9189eDZTNCqwk4'],
    ['func_pDFi25NoZzhLoFTg4BQggT', 'func_tZhu3mhfTbV8o7rrvyhhWb', 'func_sUfCR1rERsL48ifyqoQnSS'],
    ['func_ppuyi1Jk8LJBcEASfJbx24', 'func_7tZavYJSXT9UbixEne58xN', 'func_g8w76WtR81vzDuFfABbcpd'],
    ['func_uN9J5zPkEE4GoQTV6qVxqB', 'func_1jbMPix4pXF6oF2MwzGzV6', 'func_nRSLngcgqKt1gNbKyg5pRT'],
    ['func_kuHVFyC6Z1dWDSQN285SdB', 'func_hrojABwFEooamQyUkAocdi', 'func_wXf6B9cmcKpxF4LtqPVDvn'],
  ),
];
