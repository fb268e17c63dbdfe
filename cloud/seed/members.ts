import { buildSettings } from '@/shell/buildSettings';

import type { Account } from '../accounts';
import { hashPassword } from '../passwords';

import { branches, positionOf } from './branches';
import type { BranchCode } from './branches';
import { addressOfPlace, places, roadMetres } from './places';
import type { PlaceName } from './places';

const cash = { 'pago default': 'efectivo', brand: 'efectivo' };

/** Ana's saved addresses, each with the branch from which its distance is measured. */
const SAVED: Partial<Record<PlaceName, BranchCode>> = {
  Casa: '7120',
  Oficina: '7125',
  Rancho: '7120',
  Lago: '7333',
  Faro: '7333',
  Vecino: '7120',
  Isla: '7120',
  Limite: '7120',
  Loma: '7120',
};

/** The app lists the highest id first, so the ids count down to keep the order of `SAVED`. */
export const addressId = (place: PlaceName) =>
  `${9 - Object.keys(SAVED).indexOf(place)}-${place.toLowerCase()}`;

const kilometres = (place: PlaceName, branch: BranchCode) =>
  roadMetres(places[place], positionOf(branches[branch])) / 1000;

/** The data of a shopper who has chosen a branch and perhaps an address that it delivers to. */
const shopsAt = (branch: BranchCode, place?: PlaceName) => ({
  sucursal: branch,
  'sucursal nombre': branches[branch].sucursal,
  ...(place && {
    ...places[place],
    direccion: addressOfPlace(place),
    direccion_default: addressId(place),
    distancia: kilometres(place, branch),
  }),
});

const shoppers = {
  ana: {
    name: 'Ana López',
    phone: '55-1234 5678',
    customData: { ...shopsAt('7120', 'Casa'), ...cash },
  },
  bruno: {
    name: 'Bruno Díaz',
    phone: '55 8765 4321',
    customData: { ...shopsAt('7333', 'Lago'), ...cash },
  },
  beto: {
    name: 'Beto Ruiz',
    phone: '0',
    customData: {
      ...shopsAt('7120'),
      'pago default': 'src_beto',
      brand: 'visa',
      last4: '4242',
      conektaID: 'cus_beto',
    },
  },
  nuevo: {
    name: 'Nuevo Socio',
    phone: '55 1111 2222',
    customData: { sucursal: 'not' },
  },
};

const staff = {
  'adm-centro': { name: 'Carla Centro', customData: { Division: '7120' } },
  'adm-norte': { name: 'Noé Norte', customData: { Division: '7125' } },
  'adm-root': { name: 'Rita Raíz', customData: { root: 'ok' } },
};
export const drivers = { 'rep-luis': { name: 'Luis Mora', customData: {} } };

const emailOf = (uid: string) => `${uid}@velmora.test`;

const withEmails = (members: Record<string, { customData: object }>) =>
  Object.fromEntries(
    Object.entries(members).map(([uid, { customData, ...member }]) => [
      uid,
      { ...member, email: emailOf(uid), customData: { verificoTelefono: 'ok', ...customData } },
    ]),
  );

/** The members of each app of the project. */
export function buildMembers() {
  const { appId, otherApps } = buildSettings;
  return {
    [otherApps.store]: { members: withEmails(staff) },
    [otherApps.driver]: { members: withEmails(drivers) },
    [appId]: { members: withEmails(shoppers) },
  };
}

/** All demo accounts have the same password and the e-mail address ID@velmora.test. */
export function buildAccounts(): Record<string, Account> {
  const passwordHash = hashPassword('velmora1');
  const people = { ...shoppers, ...staff, ...drivers };
  return Object.fromEntries(
    Object.keys(people).map((localId) => {
      const email = emailOf(localId);
      const providerUserInfo = [{ providerId: 'password', rawId: email, email }];
      const known = { localId, email, passwordHash, providerUserInfo };
      return [localId, { ...known, emailVerified: true, createdAt: '0' }];
    }),
  );
}

export const buildAddresses = () => ({
  ana: {
    Direcciones: Object.fromEntries(
      Object.entries(SAVED).map(([name, branch]) => {
        const place = name as PlaceName;
        const direccion = addressOfPlace(place);
        const distancia = kilometres(place, branch);
        return [addressId(place), { nombre: place, direccion, ...places[place], distancia }];
      }),
    ),
  },
});
