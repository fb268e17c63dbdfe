import { matchSorter } from 'match-sorter';

import type { CallableArgs } from '@/processor/types';
import { valueIsString } from '@/shell/values';

/** Finds the entries that match a text, the best match first. */
export const searchInObjectBuilder =
  () =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { object, path, valueToMatch } = entryVars;
    const refuse = (reason: string) => void executeProcesses(functionId, callbacks.onError, reason);
    if (!valueIsString(path) || !valueIsString(valueToMatch)) return refuse('Invalid definition');
    if (typeof object !== 'object' || object === null) return refuse('Invalid data to search');

    const items = Object.entries(object).map(([id, data]: [string, unknown]) =>
      typeof data === 'object' ? { ...data, id } : { data, id },
    );
    const matches = matchSorter(items, valueToMatch, { keys: path.split('.') });
    const list = matches.length > 0 ? callbacks.onMatch : callbacks.onEmpty;
    return void executeProcesses(functionId, list, matches);
  };
