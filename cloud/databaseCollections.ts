import { isDeepStrictEqual } from 'node:util';

import { compareKeys } from './databaseQuery';
import type { Query } from './databaseQuery';
import { isRecord, readAt, segments } from './databaseTree';
import type { Path, Tree } from './databaseTree';
import { CHATS, stages } from './orderStages';

/** One reading or writing within a collection. */
export interface Access {
  /** Empty for a guest; no record names the empty text as its owner. */
  uid: string;
  key?: string;
  /** The way on from the entry under `key`. */
  below: Path;
  /** That entry, before and after a write. */
  before: Tree;
  after: Tree;
  query?: Query;
}
type Condition = (access: Access) => boolean;

const anyone: Condition = () => true;
const keptByUser: Condition = ({ uid, key }) => uid !== '' && key === uid;
const owns = (entry: Tree, owner: string, uid: string) =>
  uid !== '' && readAt(entry, [owner]) === uid;

/** One member, exactly there ("*" is any key), of a record that exists. */
const member = (
  place: string,
  isRight: (value: Tree, old: Tree, access: Access) => boolean,
): Condition => {
  const names = segments(place);
  return (access) => {
    const { below, before, after } = access;
    return (
      below.length === names.length &&
      names.every((name, depth) => name === '*' || name === below[depth]) &&
      readAt(before, below.slice(0, -1)) !== null &&
      isRight(readAt(after, below), readAt(before, below), access)
    );
  };
};

const isNumber = (value: Tree) => typeof value === 'number';
/**
 * The first shopper who sees a picture keeps its key; nobody gives the product another one. An empty
 * key would have the picture made anew for everyone, a long one reaches all who see the product.
 */
const keepsFirst = (value: Tree, old: Tree) =>
  typeof value === 'string' && /^\S{1,200}$/.test(value) && (old === null || old === value);

/** Own entries; of the whole list only what a query for them finds. */
const ownEntries =
  (owner: string): Condition =>
  ({ uid, key, before, query }) =>
    key === undefined
      ? uid !== '' && query?.i === owner && query.sp === uid && query.ep === uid
      : before === null || owns(before, owner, uid);

const compared = new WeakMap<object, boolean>();

/**
 * Phones send again what they got no answer to. A write is compared once, not for each of its paths:
 * thousands of them would keep everybody else waiting.
 */
const changesNothing: Condition = ({ before, after }) => {
  if (!isRecord(after)) return before === after;
  const isSame = compared.get(after) ?? isDeepStrictEqual(before, after);
  compared.set(after, isSame);
  return isSame;
};

const chatNames: readonly string[] = Object.values(CHATS);
const FIRST_STAGE = stages[0].status;
const LISTED_AT_FIRST_STAGE = Object.entries({
  INDEX_Estatus: new RegExp(`^[^+]*\\+${FIRST_STAGE}$`),
  status_timestamp: new RegExp(`^${FIRST_STAGE}\\d*$`),
});

/** The store and the drivers find their work by all of these. */
const waitsForStore = (order: Tree) =>
  readAt(order, ['Status']) === FIRST_STAGE &&
  readAt(order, ['Repartidor id']) === null &&
  LISTED_AT_FIRST_STAGE.every(([key, form]) => {
    const value = readAt(order, [key]);
    return value === null || form.test(String(value));
  });

const placedAt = (order: Tree) => Number(readAt(order, ['Time pedido']));

/** Shoppers place orders and change them until the store begins. */
const placesOrder: Condition = (access) => {
  const { uid, before, after } = access;
  const both = [before ?? after, after];
  const keepsChats = chatNames.every((chat) =>
    isDeepStrictEqual(readAt(before, [chat]), readAt(after, [chat])),
  );
  // a try that was given up can come out of the network behind the one that took its place
  const isLate = placedAt(after) < placedAt(before);
  return (
    both.every((order) => owns(order, 'Cliente id', uid)) &&
    (changesNothing(access) || (both.every(waitsForStore) && keepsChats && !isLate))
  );
};

/** At any stage shoppers write messages, in nobody else's name, and mark what they have read. */
const chats: Condition = ({ uid, below, before, after }) => {
  const [chat = '', time = '', ...part] = below;
  if (!owns(before, 'Cliente id', uid) || !chatNames.includes(chat) || !time) return false;
  const messages = [before, after].map((order) => readAt(order, [chat, time]));
  const marksRead = part.join() === 'Leido' && readAt(after, below) === true;
  return marksRead
    ? !messages.includes(null)
    : messages.every((message) => [null, uid].includes(readAt(message, ['Sender']) as string));
};

/** The entry of a coupon that tells who has used it. */
const REDEEMED = 'CuponesCanjeados';

/** What a coupon gives is for whoever knows its code, who redeemed it is not. */
const readsCoupon: Condition = ({ uid, key, below, query }) =>
  uid !== '' &&
  key !== undefined &&
  (below.length > 0
    ? below[0] !== REDEEMED || below[1] === uid
    : query?.i === '.key' && typeof query.sp === 'string' && compareKeys(query.sp, REDEEMED) > 0);

/** Nobody takes back what he has used. */
const redeemsCoupon: Condition = ({ uid, below, before, after }) => {
  const [used = 0, usedBefore = 0] = [after, before].map((coupon) =>
    Number(readAt(coupon, [REDEEMED, uid, 'vecesCanjeadas'])),
  );
  const isOwn = uid !== '' && below[0] === REDEEMED && below[1] === uid;
  return isOwn && before !== null && used >= usedBefore;
};

interface Rule {
  read?: Condition;
  write?: Condition;
  /** The rules' ".indexOn": the real database answers no single search by another member. */
  index?: readonly string[];
}

/** What shoppers and guests may do. Collections that are missing here belong to the staff alone. */
export const collections: Record<string, Rule> = {
  BannerDivision: { read: anyone },
  'Calificaciones pendientes': {
    index: ['Cliente', 'Repartidor id'],
    read: ownEntries('Cliente'),
    write: member(
      'Cliente',
      (value, old, { uid }) =>
        uid !== '' && value === false && [uid, false].includes(old as string),
    ),
  },
  'Categorias Update': { read: anyone },
  Configuracion: { read: anyone },
  Cupones: { read: readsCoupon, write: redeemsCoupon },
  Direcciones: { read: keptByUser, write: keptByUser },
  ErroresAppCliente: { write: (access) => access.before === null || changesNothing(access) },
  Favoritos: { read: keptByUser, write: keptByUser },
  Notificaciones: { index: ['Fecha'], read: anyone, write: member('Visualizaciones', isNumber) },
  Pedidos: {
    index: ['Cliente id', 'INDEX_Estatus', 'Repartidor id', 'status_timestamp'],
    read: ownEntries('Cliente id'),
    write: (access) => placesOrder(access) || chats(access),
  },
  'Pedidos Completados': {
    index: ['Cliente id', 'Repartidor id'],
    read: ownEntries('Cliente id'),
    write: (access) =>
      owns(access.before, 'Cliente id', access.uid) &&
      ['Cliente calificacion', 'Cliente comentarios'].some((name) =>
        member(name, (value) => typeof value !== 'object' || value === null)(access),
      ),
  },
  Poligonos: { index: ['tienda'], read: anyone },
  Productos: { read: anyone, write: member('imagekey', keepsFirst) },
  'Productos por categoria': {
    read: anyone,
    write: member('Productos/*/imagekey', keepsFirst),
  },
  Seccion_uno: { read: anyone },
  Solicitud: { read: anyone },
  Subcategorias: { index: ['Categoria'], read: anyone },
  Tiendas: { read: anyone },
};
