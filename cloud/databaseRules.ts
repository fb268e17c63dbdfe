import { buildSettings } from '@/shell/buildSettings';

import { collections } from './databaseCollections';
import type { Query } from './databaseQuery';
import { applyChanges, readAt, segments } from './databaseTree';
import type { Change, Path, Tree } from './databaseTree';
import type { Cloud } from './types';

const { store, administration, driver } = buildSettings.otherApps;
const staffApps = [store, administration, driver];

const isMemberOf = (apps: readonly string[], root: Tree, project: string, uid: string) =>
  uid !== '' &&
  apps.some((app) => readAt(root, ['projects', project, 'apps', app, 'members', uid]) !== null);

/** Whether the user manages the store. Drivers work for it, too, but do not count as staff. */
export const isStaff = (root: Tree, uid: string, project: string = buildSettings.projectId) =>
  isMemberOf([store, administration], root, project, uid);

export const worksForStore = (root: Tree, uid: string) =>
  isMemberOf(staffApps, root, buildSettings.projectId, uid);

interface Request {
  uid: string;
  path: Path;
  query?: Query;
  root: Tree;
  /** The whole tree as it would be after the write; undefined for reads. */
  rootAfter?: Tree;
}

/**
 * Members can access their own record. They can also read the records of the store's staff, because
 * the app sends messages to the staff. Only the staff can add members to the apps for staff and
 * drivers.
 */
function mayAccessMember({ uid, path, root, rootAfter }: Request, staff: boolean) {
  const [app = '', members, uidOfRecord] = path.slice(3);
  const isOfStaff = staffApps.includes(app);
  if (staff) return true;
  if (uid === '' || members !== 'members') return false;
  if (rootAfter === undefined && app === store) return true;
  return uidOfRecord === uid && (!isOfStaff || readAt(root, path.slice(0, 6)) !== null);
}

/**
 * Collections that drivers can change, each with the name of the field that contains the shopper's
 * id. Drivers cannot change that field.
 */
const driverCollections: Record<string, string> = {
  Pedidos: 'Cliente id',
  'Pedidos Completados': 'Cliente id',
  'Calificaciones pendientes': 'Cliente',
};

/** Drivers can access single orders, and can list only those that are assigned to them. */
function mayAccessAsDriver({ uid, path, query, root, rootAfter }: Request) {
  const [, project = '', data = '', collection = '', id] = path;
  const shopper = Object.hasOwn(driverCollections, collection)
    ? driverCollections[collection]
    : undefined;
  if (!shopper || !isMemberOf([driver], root, project, uid)) return false;
  if (id === undefined) {
    const isQuery = query?.i === 'Repartidor id' && query.sp === uid && query.ep === uid;
    return rootAfter === undefined && isQuery;
  }
  const customer = readAt(root, ['projects', project, data, 'Pedidos', id, 'Cliente id']);
  return (
    rootAfter === undefined ||
    (customer !== null && readAt(rootAfter, [...path.slice(0, 5), shopper]) === customer)
  );
}

const ruleOf = (collection: string) =>
  Object.hasOwn(collections, collection) ? collections[collection] : undefined;

function mayAccessCollection({ uid, path, query, root, rootAfter }: Request) {
  const [collection = '', key, ...below] = path.slice(3);
  const rule = ruleOf(collection);
  const condition =
    rootAfter === undefined ? rule?.read : key === undefined ? undefined : rule?.write;
  const entry = path.slice(0, 5);
  const [before, after] = [readAt(root, entry), readAt(rootAfter ?? null, entry)];
  return condition?.({ uid, key, below, before, after, query }) ?? false;
}

/** Whether a collection has an index for this query. Queries by key need none. */
export function isIndexed(path: string, { i: member = '.key' }: Query = {}) {
  const [collection = '', ...below] = segments(path).slice(3);
  return (
    member.startsWith('.') || below.length > 0 || !!ruleOf(collection)?.index?.includes(member)
  );
}

/** Members can read all positions in the GeoFire index. Drivers can also write their own. */
function mayAccessPosition({ uid, path, root, rootAfter }: Request) {
  if (rootAfter === undefined) return uid !== '';
  const key = path[path[2] === 'geoFire' ? 3 : 4];
  return key === uid && isMemberOf([driver], root, path[1] ?? '', uid);
}

function mayAccessProject(request: Request) {
  const { uid, path, root } = request;
  const [project = '', part] = path.slice(1);
  const staff = isStaff(root, uid, project);
  if (part === 'apps') return mayAccessMember(request, staff);
  if (part === 'geoFire' || part === 'geoFireGroups') return staff || mayAccessPosition(request);
  return (
    (part === 'data' || part === 'dataDevelopment') &&
    (staff || mayAccessAsDriver(request) || mayAccessCollection(request))
  );
}

/** The database's access rules, as the store would define them for a real project. */
export function isAllowed(request: Request): boolean {
  const { uid, path, root } = request;
  const [top, key] = path;
  if (top === 'projects') return mayAccessProject(request);
  if (top === 'users') return uid !== '' && key === uid;
  return top === 'functionLogsByApp' && isStaff(root, uid);
}

/** Whether all changes are allowed. The rules see the data as it would be after all of them. */
export function areAllowed(
  uid: string,
  changes: readonly Change[],
  { database, now }: Pick<Cloud, 'database' | 'now'>,
) {
  const { root } = database;
  const rootAfter = applyChanges(root, changes, now());
  return changes.every(({ path }) => isAllowed({ uid, path, root, rootAfter }));
}
