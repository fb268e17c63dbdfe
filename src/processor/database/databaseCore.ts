import {
  get,
  onValue,
  ref,
  remove,
  set,
  update,
  type Database,
  type Query,
} from 'firebase/database';

import { failureText } from '@/functions/logic/textForms';
import type { DatabaseCacheEntry } from '@/shell/appState/state';
import { valueIsNullOrUndef, valueIsRecord } from '@/shell/values';

import { validateValueToInsertOnFirebase } from './cleanValue';
import { getFromDatabaseCache } from './databaseCache';
import { buildReadQuery } from './readQuery';
import { pathBelowRoot } from './rootPath';
import type { DatabaseCore, DeleteRequest, ReadRequest, ReadSnapshot, WriteRequest } from './types';

interface DatabaseCoreArgs {
  database: Database;
  getDatabaseCache: () => readonly DatabaseCacheEntry[];
}

/** Reads, writes and deletes the app's data. Refusals are told, never thrown. */
export function databaseCore({ database, getDatabaseCache }: DatabaseCoreArgs): DatabaseCore {
  let liveReads: (() => void)[] = [];

  const read = (request: ReadRequest) => {
    const refuse = (error: unknown) => request.onError?.(failureText(error));
    let built: ReturnType<typeof buildReadQuery>;
    try {
      built = buildReadQuery(database, request);
    } catch (error) {
      refuse(error);
      return;
    }
    const { query, route } = built;
    const seconds = request.timeToRefresh ?? 0;
    const answer = (snapshot: ReadSnapshot) => {
      if (seconds > 0) request.sendUpdateToDbCache?.({ route, data: snapshot.val() });
      request.listener(snapshot);
    };

    if (seconds > 0) {
      const cached = getFromDatabaseCache({
        getCacheData: getDatabaseCache,
        currentTimeInMillis: Date.now(),
        maxAgeInMillis: seconds * 1000,
        route,
      });
      if (cached !== undefined) {
        request.listener({ val: () => cached });
        if (!request.isRealTime) return;
      }
    }
    if (request.isRealTime) liveReads.push(onValue(query, answer, refuse));
    else readOnce(query).then(answer, refuse);
  };

  const write = async (request: WriteRequest) => {
    const writeMember = async ([path, value]: [string, unknown]) => {
      try {
        await store(database, pathBelowRoot(request, path), value);
      } catch (error) {
        request.listener(failureText(error));
        return;
      }
      if (request.shouldUpdateDbCache) {
        request.setRenderDbCache?.({ route: { path }, data: { val: () => value } });
      }
    };
    await Promise.all(Object.entries(request.updates).map(writeMember));
    request.listener();
  };

  const removePath = async (request: DeleteRequest) => {
    try {
      await remove(ref(database, pathBelowRoot(request, request.path)));
    } catch {
      request.listener(false); // the caller words the refusal
      return;
    }
    if (request.shouldUpdateDbCache) {
      request.setRenderDbCache?.({ route: { path: request.path } });
    }
    request.listener(true);
  };

  return {
    read,
    write,
    delete: (request) => void removePath(request),
    cleanListeners: () => {
      const ending = liveReads;
      liveReads = [];
      for (const end of ending) end();
    },
  };
}

const readOnce = async (query: Query) => get(query);

/** A record changes only the members that it names; any other value replaces the whole node. */
async function store(database: Database, path: string, value: unknown) {
  if (valueIsNullOrUndef(value)) return;
  if (!valueIsRecord(value)) {
    await set(ref(database, path), validateValueToInsertOnFirebase(value));
    return;
  }
  const members = Object.entries(validateValueToInsertOnFirebase(value) as object);
  for (const [name] of members) {
    // In an update such a name would stand for a path, the empty one for the record itself.
    if (name === '' || name.includes('/')) throw new Error(`"${name}" cannot name a stored member`);
  }
  if (members.length === 0) return;
  const changes = members.map(([name, member]) => [`${path}/${name}`, member] as const);
  await update(ref(database), Object.fromEntries(changes));
}
