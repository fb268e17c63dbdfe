import { AppStateConstants } from '@/shell/appState/constants';
import { within } from '@/shell/async';
import { latePiece } from '@/shell/latePieces';

import { NoConnectionError, tellShopper } from './database/connection';
import { DEFINITION_PROP_NAMES as KEYS } from './definitionKeys';
import type { LateKind } from './functionDefinitions';
import type { Callable, CallableArgs } from './types';

const LONGEST_WAIT = 15_000;
const loadKinds = latePiece(() => import('./lateKinds'));

const load = async (kind: LateKind): Promise<Callable> =>
  (await within(LONGEST_WAIT, loadKinds())).lateKinds[kind];

/** Under one of these names each record has the list for its failure. */
const ERROR_LISTS = ['errorProcess', 'error', 'onError', KEYS.CATCH, KEYS.ERROR, KEYS.ON_ERROR];

function fail({ callbacks, executeProcesses, functionId, store }: CallableArgs) {
  const error = new NoConnectionError();
  tellShopper(error);
  // the list that would have closed it will not run
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  for (const list of ERROR_LISTS) void executeProcesses(functionId, callbacks[list], error.message);
}

/** A built-in function whose code comes after the first page; out of reach, its record fails. */
export const loadedLate =
  (kind: LateKind): Callable =>
  async (args) => {
    const callable = await load(kind).catch(() => undefined);
    return callable ? callable(args) : fail(args);
  };
