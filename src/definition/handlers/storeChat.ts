import { buildSettings } from '@/shell/buildSettings';

import { disabled, given, last, out, type Steps } from '../author';
import { concat, openURL, openWhatsApp } from '../kinds';

/** Each opens the address that the record beside it has just joined. */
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

/** Opens a chat with the company. */
export const writeToStore = [
  given(
    'func_qFicVGDtt2vTasf463EGwJ',
    concat({ value1: `https://wa.me/${buildSettings.storePhone}` }),
  ),
  given('func_1YWknesojiYJnBcngKHq1o', openURL({ url: last() })),
];

/** The store's chat, once for every page that may offer it. */
export const kept: Steps = [
  ...links.map(([id, address]) => given(id, openURL({ url: out(address) }))),
  ...chats.map((id) => disabled(given(id, openWhatsApp({ number: buildSettings.storePhone })))),
];
