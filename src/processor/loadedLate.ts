import { AppStateConstants } from '@/shell/appState/constants';
import { within } from '@/shell/async';
import { latePiece } from '@/shell/latePieces';

import { NoConnectionError, tellShopper } from './database/connection';
import { DEFINITION_PROP_NAMES as KEYS } from './definitionKeys';
import type { LateKind } from './functionDefinitions';
import type { Callable, CallableArgs } from './types';

type LateCode = typeof import('@/lateCode');

const LONGEST_WAIT = 15_000;
const lateCode = latePiece(() => import('@/lateCode'));
const load = () =>
  within(LONGEST_WAIT, lateCode()).catch(() => {
    throw new NoConnectionError();
  });

/** Every record has its error callback under one of these names. */
const ERROR_LISTS = ['errorProcess', 'error', 'onError', KEYS.CATCH, KEYS.ERROR, KEYS.ON_ERROR];

function fail({ callbacks, executeProcesses, functionId, store }: CallableArgs) {
  const error = new NoConnectionError();
  tellShopper(error);
  // the callback that would have closed the loader will not run
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  for (const list of ERROR_LISTS) void executeProcesses(functionId, callbacks[list], error.message);
}

/** Loads a built-in function lazily. If that fails, the record's error callback runs instead. */
export const loadedLate =
  (kind: LateKind): Callable =>
  async (args) => {
    const code = await load().catch(() => undefined);
    const callable: Callable = code?.lateKinds[kind] ?? fail;
    return callable(args);
  };

export const dateText = async (...args: Parameters<LateCode['dateText']>) =>
  (await load()).dateText(...args);
