import { buildSettings } from '@/shell/buildSettings';

import { openURL, openWhatsApp, sendAlert, toggleBottomMenu } from '../builtInFunctions';
import { controls } from '../controlIds';
import { disabled, out, withId, type Steps } from '../dsl';
import { signInGuard, type Guard } from '../navigation';
import { pages } from '../pageIds';
import { modify } from '../steps';

const furtherGuards = (page: string, ...guards: Guard[]) =>
  guards.map((guard) => signInGuard(page, guard));

/** The ids of steps that open a link, each with the id of the step that returns the link. */
const links = [
  ['func_2pxTxhipdnbNrNCyK5x2Yf', 'func_9xFEFuVdaLhL3G1PmT6ViY'],
  ['func_9dxCxU6SjrDnWynE2K7zwE', 'func_tje165KSEXDyNSjvCBpqaB'],
  ['func_nzpKXPB7zarK4FwRoH8Uus', 'func_7AjuL639pYT82mYngKgMif'],
] as const;

const chats = [
  'func_81bwCitMYvPx3MRFFZYWtB',
  'func_hGRnQbwPr1rBDe2T9eoDuE',
  'func_kbbHuLR1PFxEcJVHpoKo71',
  'func_mjMEwPfpzMjQARVUkpgfZU',
  'func_nkpnjoKyNFA7eDFDhgPoUY',
];

export const kept: Steps = [
  withId(
    'func_PR3xTmeVucygJwMgPu567',
    toggleBottomMenu(
      { close: false },
      {
        successProcess: [
          withId('func_pzXW1MqjR2kMgCWQLk9gib', modify(controls.search.field, 'focus', true)),
        ],
      },
    ),
  ),
  withId(
    'func_twjJzfKGXQfEopyPDTbGzW',
    toggleBottomMenu(
      { close: true },
      {
        successProcess: [
          withId('func_bGFTUk2ahNgeQDKuc8dd91', sendAlert({ title: 'Bottom menu sheet opened' })),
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
  ...links.map(([id, address]) => withId(id, openURL({ url: out(address) }))),
  ...chats.map((id) => disabled(withId(id, openWhatsApp({ number: buildSettings.storePhone })))),
];
