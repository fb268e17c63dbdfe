import { isDeepStrictEqual } from 'node:util';

import { compareKeys } from './databaseQuery';
import type { Query } from './databaseQuery';
import { isRecord, readAt, segments } from './databaseTree';
import type { Path, Tree } from './databaseTree';
import { CHATS, stages } from './orderStages';

/** A read or write that is checked against the rules of its collection. */
export interface Access {
  /** Empty for guests, who own no records. */
  uid: string;
  key?: string;
  /** The rest of the path, below the entry `key`. */
  below: Path;
  /** The whole entry before and after a write. For reads, `after` is null. */
  before: Tree;
  after: Tree;
  query?: Query;
}
type Condition = (access: Access) => boolean;

const anyone: Condition = () => true;
/** Allows users to access the entry whose key is their own id. */
const ownsKey: Condition = ({ uid, key }) => uid !== '' && key === uid;
const owns = (entry: Tree, owner: string, uid: string) =>
  uid !== '' && readAt(entry, [owner]) === uid;

/** Allows writing one field of existing records. In `fieldPath`, "*" stands for any key. */
const field = (
  fieldPath: string,
  isRight: (value: Tree, old: Tree, access: Access) => boolean,
): Condition => {
  const names = segments(fieldPath);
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
 * Allows storing the `imagekey` of a product's thumbnail only once, by the first phone that shows
 * the product. An empty key is refused: with it, all phones would create the thumbnail again.
 */
const keepsFirst = (value: Tree, old: Tree) =>
  typeof value === 'string' && /^\S{1,200}$/.test(value) && (old === null || old === value);

/** Allows users to read their own entries: a single one, or all through a query for their id. */
const ownEntries =
  (owner: string): Condition =>
  ({ uid, key, before, query }) =>
    key === undefined
      ? uid !== '' && query?.i === owner && query.sp === uid && query.ep === uid
      : before === null || owns(before, owner, uid);

const compared = new WeakMap<object, boolean>();

/**
 * Phones resend writes that got no response, so writes that change nothing are allowed. The result
 * is cached, because a write can have many paths, and comparing for each of them would be slow.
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

/**
 * Whether the order is at its first stage and has no driver. Checks all fields by which the store
 * and its drivers find orders.
 */
const waitsForStore = (order: Tree) =>
  readAt(order, ['Status']) === FIRST_STAGE &&
  readAt(order, ['Repartidor id']) === null &&
  LISTED_AT_FIRST_STAGE.every(([key, form]) => {
    const value = readAt(order, [key]);
    return value === null || form.test(String(value));
  });

const placedAt = (order: Tree) => Number(readAt(order, ['Time pedido']));

/** Shoppers can place orders, and change them until the store starts working on them. */
const placesOrder: Condition = (access) => {
  const { uid, before, after } = access;
  const both = [before ?? after, after];
  const keepsChats = chatNames.every((chat) =>
    isDeepStrictEqual(readAt(before, [chat]), readAt(after, [chat])),
  );
  // a request that timed out can still arrive after its retry, and must not replace the newer order
  const isLate = placedAt(after) < placedAt(before);
  return (
    both.every((order) => owns(order, 'Cliente id', uid)) &&
    (changesNothing(access) || (both.every(waitsForStore) && keepsChats && !isLate))
  );
};

/** At any stage shoppers can write messages under their own id and mark messages as read. */
const chats: Condition = ({ uid, below, before, after }) => {
  const [chat = '', time = '', ...part] = below;
  if (!owns(before, 'Cliente id', uid) || !chatNames.includes(chat) || !time) return false;
  const messages = [before, after].map((order) => readAt(order, [chat, time]));
  const marksRead = part.join() === 'Leido' && readAt(after, below) === true;
  return marksRead
    ? !messages.includes(null)
    : messages.every((message) => [null, uid].includes(readAt(message, ['Sender']) as string));
};

/** The field of a coupon that lists who has used it. */
const REDEEMED = 'CuponesCanjeados';

/**
 * Members who know a coupon's code can read its fields, but not who else has used it. A query for
 * several fields must start after the key `REDEEMED`, so that the result leaves that list out.
 */
const readsCoupon: Condition = ({ uid, key, below, query }) =>
  uid !== '' &&
  key !== undefined &&
  (below.length > 0
    ? below[0] !== REDEEMED || below[1] === uid
    : query?.i === '.key' && typeof query.sp === 'string' && compareKeys(query.sp, REDEEMED) > 0);

/** Members can only record their own use of a coupon, and never lower the count. */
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
  /** Fields that one-time queries can search by, as in ".indexOn" of the real database's rules. */
  index?: readonly string[];
}

/** The access rules for shoppers and guests. Collections not listed here are for the staff. */
export const collections: Record<string, Rule> = {
  BannerDivision: { read: anyone },
  'Calificaciones pendientes': {
    index: ['Cliente', 'Repartidor id'],
    read: ownEntries('Cliente'),
    write: field(
      'Cliente',
      (value, old, { uid }) =>
        uid !== '' && value === false && [uid, false].includes(old as string),
    ),
  },
  'Categorias Update': { read: anyone },
  Configuracion: { read: anyone },
  Cupones: { read: readsCoupon, write: redeemsCoupon },
  Direcciones: { read: ownsKey, write: ownsKey },
  ErroresAppCliente: { write: (access) => access.before === null || changesNothing(access) },
  Favoritos: { read: ownsKey, write: ownsKey },
  Notificaciones: { index: ['Fecha'], read: anyone, write: field('Visualizaciones', isNumber) },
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
        field(name, (value) => typeof value !== 'object' || value === null)(access),
      ),
  },
  Poligonos: { index: ['tienda'], read: anyone },
  Productos: { read: anyone, write: field('imagekey', keepsFirst) },
  'Productos por categoria': {
    read: anyone,
    write: field('Productos/*/imagekey', keepsFirst),
  },
  Seccion_uno: { read: anyone },
  Solicitud: { read: anyone },
  Subcategorias: { index: ['Categoria'], read: anyone },
  Tiendas: { read: anyone },
};
