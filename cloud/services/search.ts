import { readNumber } from '@/definition/catalogue/offers.script';
import { buildSettings } from '@/shell/buildSettings';

import { dataPath } from '../dataPath';
import { areAllowed } from '../databaseRules';
import { segments } from '../databaseTree';
import { bodyOf } from '../http';
import type { Call } from '../http';
import { branches, positionOf } from '../seed/branches';
import { roadMetres, straightMetres } from '../seed/places';
import { buildProducts, onlyInIndex } from '../seed/products';
import type { Cloud } from '../types';

import { parseFilters } from './filters';
import { refuse } from './searchError';

type Item = Record<string, unknown>;

const HITS_PER_PAGE = 6;

const productsPath = dataPath('Productos');

/** Converts prices and stock stored as text to numbers, so that filters can compare them. */
const withNumbers = (item: Item): Item =>
  Object.fromEntries(
    Object.entries(item).map(([name, value]) => {
      const amount = /^(PRECIO|EXISTENCIA)/.test(name) ? readNumber(value) : NaN;
      return [name, Number.isNaN(amount) ? value : amount];
    }),
  );

/** Returns all items of an index. Product indexes contain the products in the database. */
function itemsOf(index: string, { address, database }: Cloud): Item[] {
  if (index === 'TIENDAS') {
    return Object.values(branches).map((branch) => ({ objectID: branch.division, ...branch }));
  }
  const known = [buildSettings.productIndex, 'Productos', ...Object.keys(branches)];
  if (!known.includes(index)) throw refuse(404, `Index ${index} does not exist`);
  const products = (database.read(productsPath) ?? {}) as Record<string, Item>;
  const first = buildProducts(`${address}/pictures`);
  return Object.values(products)
    .map((item): Item => {
      const more = onlyInIndex(first[String(item.CODIGO)]);
      return { objectID: item.CODIGO, ...more, ...withNumbers(item) };
    })
    .sort((a, b) => (String(a.CODIGO) < String(b.CODIGO) ? -1 : 1));
}

const wordsOf = (text: unknown) =>
  String(text ?? '')
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/** Whether each typed word is the beginning of a word in the name. */
function fits({ DESCRIPCION, sucursal }: Item, typed: string[]) {
  const words = wordsOf(DESCRIPCION ?? sucursal);
  return typed.every((start) => words.some((word) => word.startsWith(start)));
}

/** Returns the items within the radius, nearest first, with their distance by road in km. */
function around(items: Item[], point: string, radius: string | null) {
  const [latitude = NaN, longitude = NaN] = point.split(',').map(Number);
  if (Number.isNaN(latitude + longitude)) throw refuse(400, 'aroundLatLng: wrong position');
  const from = { latitude, longitude };
  const to = (item: Item) => positionOf(item as { latitude: string; longitude: string });
  return items
    .filter((item) => !radius || straightMetres(from, to(item)) <= Number(radius))
    .map((item) => ({ ...item, distancia: roadMetres(from, to(item)) / 1000 }))
    .sort((a, b) => a.distancia - b.distancia);
}

function search(items: Item[], query: URLSearchParams) {
  const typed = wordsOf(query.get('query'));
  const accepts = parseFilters(query.get('filters') ?? '');
  const found = items.filter((item) => accepts(item) && fits(item, typed));
  const point = query.get('aroundLatLng');
  const all = point ? around(found, point, query.get('aroundRadius')) : found;
  const page = Number(query.get('page') ?? 0);
  const first = page * HITS_PER_PAGE;
  return {
    hits: all.slice(first, first + HITS_PER_PAGE),
    nbHits: all.length,
    page,
    nbPages: Math.ceil(all.length / HITS_PER_PAGE),
    hitsPerPage: HITS_PER_PAGE,
    query: query.get('query') ?? '',
  };
}

interface ObjectRequest {
  indexName: string;
  objectID: string;
  /** Defaults to all attributes. */
  attributesToRetrieve?: string[];
}

/** Builds each index only once, even if several of its objects are requested. */
function readObjects(requests: ObjectRequest[], cloud: Cloud) {
  const names = [...new Set(requests.map(({ indexName }) => indexName))];
  const indexes = new Map(names.map((name) => [name, itemsOf(name, cloud)]));
  return requests.map(({ indexName, objectID, attributesToRetrieve }) => {
    const item = indexes.get(indexName)?.find((one) => one.objectID === objectID);
    const isAsked = ([name]: [string, unknown]) => attributesToRetrieve?.includes(name) ?? true;
    return item ? { objectID, ...Object.fromEntries(Object.entries(item).filter(isAsked)) } : null;
  });
}

/**
 * Serves the hosted search. "1/indexes/INDEX" searches, "…/INDEX/ID" reads one object and
 * "…/INDEX/ID/partial" changes it. With "*" as INDEX, "objects" reads several objects at once.
 */
export function searchService(call: Call, cloud: Cloud) {
  const [, , index = '', id, action] = call.path.split('/').filter(Boolean).map(decodeURIComponent);
  if (index === '*' && id === 'objects') {
    const { requests } = bodyOf(call) as { requests: ObjectRequest[] };
    return { body: { results: readObjects(requests, cloud) } };
  }
  const items = itemsOf(index, cloud);
  if (id === undefined) return { body: search(items, call.query) };
  const item = items.find(({ objectID }) => objectID === id);
  if (!item) throw refuse(404, 'ObjectID does not exist');
  if (call.method === 'GET') return { body: item };
  if (call.method !== 'POST' || action !== 'partial') throw refuse(405, 'Not served here');
  const changes = Object.entries(bodyOf(call)).map(([name, value]) => ({
    path: segments(`${productsPath}/${id}/${name}`),
    value,
  }));
  // the app's key is public, so it can only write what guests can write in the database
  if (!areAllowed('', changes, cloud)) throw refuse(403, 'Method not allowed with this API key');
  cloud.database.write(changes);
  return { body: { objectID: id, updatedAt: new Date(cloud.now()).toISOString() } };
}
