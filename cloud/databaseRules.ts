import { buildSettings } from '@/shell/buildSettings';

import type { Query } from './databaseQuery';
import { readAt } from './databaseTree';
import type { Path, Tree } from './databaseTree';

/** One reading or writing within a collection. */
interface Access {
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

/** The entry of a coupon that tells who has used it. */
const REDEEMED = 'CuponesCanjeados';

const anyone: Condition = () => true;
const keptByUser: Condition = ({ uid, key }) => uid !== '' && key === uid;
const owns = (entry: Tree, owner: string, uid: string) =>
  uid !== '' && readAt(entry, [owner]) === uid;
const field =
  (...names: string[]): Condition =>
  ({ below }) =>
    names.includes(below.at(-1) ?? '');

/** Own entries; of the whole list only what a query for them finds. */
const ownEntries =
  (owner: string): Condition =>
  ({ uid, key, before, query }) =>
    key === undefined
      ? uid !== '' && query?.i === owner && query.sp === uid && query.ep === uid
      : before === null || owns(before, owner, uid);

/** Shoppers place orders and change them until the store begins; the chats stay open. */
const placesOrder: Condition = ({ uid, below, before, after }) =>
  owns(after, 'Cliente id', uid) &&
  (before === null ||
    (owns(before, 'Cliente id', uid) &&
      (readAt(before, ['Status']) === 'Solicitud' || !!below[0]?.startsWith('Chat usuario '))));

const closesRating: Condition = ({ uid, before, after }) =>
  (owns(before, 'Cliente', uid) || readAt(before, ['Cliente']) === false) &&
  readAt(after, ['Cliente']) === false;

/** What a coupon gives is for whoever knows its code, who redeemed it is not. */
const readsCoupon: Condition = ({ uid, key, below, query }) =>
  uid !== '' &&
  key !== undefined &&
  (below.length > 0
    ? below[0] !== REDEEMED || below[1] === uid
    : query?.i === '.key' && typeof query.sp === 'string' && query.sp > REDEEMED);

/** What shoppers and guests may do. Collections that are missing here belong to the staff alone. */
const collections: Record<string, { read?: Condition; write?: Condition }> = {
  BannerDivision: { read: anyone },
  'Calificaciones pendientes': { read: ownEntries('Cliente'), write: closesRating },
  'Categorias Update': { read: anyone },
  Configuracion: { read: anyone },
  Cupones: {
    read: readsCoupon,
    write: ({ uid, below }) => uid !== '' && below[0] === REDEEMED && below[1] === uid,
  },
  Direcciones: { read: keptByUser, write: keptByUser },
  ErroresAppCliente: { write: anyone },
  Favoritos: { read: keptByUser, write: keptByUser },
  Notificaciones: { read: anyone, write: field('Visualizaciones') },
  Pedidos: { read: ownEntries('Cliente id'), write: placesOrder },
  'Pedidos Completados': {
    read: ownEntries('Cliente id'),
    write: (access) =>
      owns(access.before, 'Cliente id', access.uid) &&
      field('Cliente calificacion', 'Cliente comentarios')(access),
  },
  Poligonos: { read: anyone },
  Productos: { read: anyone, write: field('imagekey') },
  'Productos por categoria': { read: anyone, write: field('imagekey') },
  Seccion_uno: { read: anyone },
  Solicitud: { read: anyone },
  Subcategorias: { read: anyone },
  Tiendas: { read: anyone },
};

const staffApps = Object.values(buildSettings.otherApps);

const isStaff = (root: Tree, project: string, uid: string) =>
  uid !== '' &&
  staffApps.some(
    (app) => readAt(root, ['projects', project, 'apps', app, 'members', uid]) !== null,
  );

interface Request {
  uid: string;
  path: Path;
  query?: Query;
  root: Tree;
  /** The whole tree as it would be after the write; absent for a reading. */
  rootAfter?: Tree;
}

/** Members keep their own record. The staff's apps take no new members this way. */
function mayTouchMember({ uid, path, root, rootAfter }: Request, staff: boolean) {
  const [app, , member] = path.slice(3);
  const staffApp = staffApps.includes(app ?? '');
  if (rootAfter === undefined && staffApp) return uid !== '';
  if (staff) return true;
  return uid !== '' && member === uid && (!staffApp || readAt(root, path.slice(0, 6)) !== null);
}

function mayInCollection({ uid, path, query, root, rootAfter }: Request) {
  const [collection = '', key, ...below] = path.slice(3);
  const rule = Object.hasOwn(collections, collection) ? collections[collection] : undefined;
  const condition =
    rootAfter === undefined ? rule?.read : key === undefined ? undefined : rule?.write;
  const entry = path.slice(0, 5);
  const [before, after] = [readAt(root, entry), readAt(rootAfter ?? null, entry)];
  return condition?.({ uid, key, below, before, after, query }) ?? false;
}

function mayInProject(request: Request) {
  const { uid, path, root } = request;
  const [project = '', part] = path.slice(1);
  const staff = isStaff(root, project, uid);
  if (part === 'apps') return mayTouchMember(request, staff);
  if (part === 'geoFire' || part === 'geoFireGroups') return true;
  return (part === 'data' || part === 'dataDevelopment') && (staff || mayInCollection(request));
}

/** The database's rules, as the store would set them for a real project. */
export function isAllowed(request: Request): boolean {
  const [top, key] = request.path;
  if (top === 'projects') return mayInProject(request);
  if (top === 'users') return request.uid !== '' && key === request.uid;
  return top === 'functionLogsByApp';
}
