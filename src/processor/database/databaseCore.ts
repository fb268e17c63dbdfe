import { ref, type Database } from 'firebase/database';

import { getFromDatabaseCache } from '@/shell/appState/databaseCache';
import type { DatabaseCacheEntry } from '@/shell/appState/state';
import { failureText } from '@/shell/textForms';
import { valueIsNullOrUndef, valueIsRecord } from '@/shell/values';

import { validateValueToInsertOnFirebase } from './cleanValue';
import { NoConnectionError, setDatabaseToReconnect, showConnectionError } from './connection';
import { buildLiveReads } from './liveReads';
import { readOnce } from './readOnce';
import { buildReadQuery } from './readQuery';
import { pathBelowRoot } from './rootPath';
import type { DatabaseCore, DeleteRequest, ReadRequest, ReadSnapshot, WriteRequest } from './types';
import { remove, requireConnection, set, update } from './writes';

interface DatabaseCoreArgs {
  database: Database;
  getDatabaseCache: () => readonly DatabaseCacheEntry[];
}

/** Reads, writes and deletes the app's data. Reports errors through callbacks and never throws. */
export function databaseCore({ database, getDatabaseCache }: DatabaseCoreArgs): DatabaseCore {
  setDatabaseToReconnect(database);
  const live = buildLiveReads();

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

    /** Answers if the cache has an entry of at most this age. Returns whether there was one. */
    const answerFromCache = (maxAgeInMillis: number) => {
      const cached = getFromDatabaseCache({
        getCacheData: getDatabaseCache,
        currentTimeInMillis: Date.now(),
        maxAgeInMillis,
        route,
      });
      if (seconds <= 0 || cached === undefined) return false;
      request.listener({ val: () => cached });
      return true;
    };

    const isAnswered = answerFromCache(seconds * 1000);
    const fail = (error: unknown) => {
      if (error instanceof NoConnectionError) {
        if (isAnswered || answerFromCache(Infinity)) return; // a stale answer is better than none
        showConnectionError(error);
      }
      refuse(error);
    };
    if (request.isRealTime) live.follow({ query, route, answer, fail });
    else if (!isAnswered) readOnce(query).then(answer, fail);
  };

  return {
    read,
    write: (request) => write(database, request),
    delete: (request) => void removePath(database, request),
    cleanListeners: live.end,
  };
}

/** Updates only the given fields of a record; any other value replaces the whole node. */
async function store(database: Database, path: string, value: unknown) {
  if (valueIsNullOrUndef(value)) return;
  if (!valueIsRecord(value)) {
    await set(ref(database, path), validateValueToInsertOnFirebase(value));
    return;
  }
  const fields = Object.entries(validateValueToInsertOnFirebase(value) as object);
  for (const [name] of fields) {
    // `update` treats names as paths: "a/b" would write elsewhere, "" would replace the record.
    if (name === '' || name.includes('/')) throw new Error(`"${name}" cannot name a stored member`);
  }
  if (fields.length === 0) return;
  const changes = fields.map(([name, field]) => [`${path}/${name}`, field] as const);
  await update(ref(database), Object.fromEntries(changes));
}

async function write(database: Database, request: WriteRequest) {
  const writePath = async ([path, value]: [string, unknown]) => {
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
  const writeAll = () => Promise.all(Object.entries(request.updates).map(writePath));
  // Without a connection, report one error instead of one for each path.
  const refuse = (error: unknown) => request.listener(failureText(error));
  await requireConnection(ref(database)).then(writeAll, refuse);
  request.listener();
}

async function removePath(database: Database, request: DeleteRequest) {
  try {
    await remove(ref(database, pathBelowRoot(request, request.path)));
  } catch {
    request.listener(false); // gives no reason, because flows show their own error message
    return;
  }
  if (request.shouldUpdateDbCache) {
    request.setRenderDbCache?.({ route: { path: request.path } });
  }
  request.listener(true);
}
