import { buildSettings } from '@/shell/buildSettings';

import { dataPath } from '../dataPath';
import { toTree } from '../databaseTree';
import type { CloudState } from '../types';

import { branchRecords, polygons } from './branches';
import { buildCatalogue } from './catalogue';
import { buildCoupons } from './coupons';
import { buildAccounts, buildAddresses, buildMembers } from './members';
import { buildNotices } from './notices';
import { buildOrders } from './orders';
import { buildProducts } from './products';

/** Settings of the app. Without links to app stores, the app never asks shoppers to update. */
const configuration = {
  'Bloqueo Cliente': false,
  'Force Android Cliente Update': false,
  'Force IOS Cliente Update': false,
  'Link App Android Cliente': '',
  'Link App IOS Cliente': '',
  'Minima version IOS Cliente': '1',
  'Ultima version Android Cliente': '1',
};

const betosCard = {
  id: 'src_beto',
  type: 'card',
  brand: 'visa',
  last4: '4242',
  name: 'Beto Ruiz',
} as const;

export const noticesPath = dataPath('Notificaciones');

/** The demo store, as it is on the first start and after a reset. */
export function seed(cloudAddress: string, now: number): CloudState {
  const pictures = `${cloudAddress}/pictures`;
  const products = buildProducts(pictures);
  const data = {
    Tiendas: branchRecords,
    Poligonos: polygons,
    ...buildCatalogue(products, pictures),
    ...buildOrders(products, now),
    Cupones: buildCoupons(now),
    Configuracion: { 0: configuration },
    Notificaciones: buildNotices(now),
    Direcciones: buildAddresses(),
  };
  const project = { data, dataDevelopment: data, apps: buildMembers() };
  return {
    data: toTree({ projects: { [buildSettings.projectId]: project } }, null, now),
    accounts: buildAccounts(),
    devices: {},
    files: {},
    cardCustomers: {
      cus_beto: {
        id: 'cus_beto',
        email: 'beto@velmora.test',
        name: 'Beto Ruiz',
        cards: [betosCard],
      },
    },
    cardOrders: {},
    usedCardTokens: [],
  };
}
