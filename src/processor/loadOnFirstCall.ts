import { AppStateConstants } from '@/shell/appState/constants';
import { withTimeout } from '@/shell/async';
import { lazyModule } from '@/shell/lazyModules';

import { NoConnectionError, showConnectionError } from './database/connection';
import { DEFINITION_PROP_NAMES as KEYS } from './definitionKeys';
import type { LazyFunction } from './functionDefinitions';
import type { Callable, CallableArgs } from './types';

type LazyCode = typeof import('@/lazyCode');

const LONGEST_WAIT = 15_000;
const loadLazyCode = lazyModule(() => import('@/lazyCode'));
const load = () =>
  withTimeout(LONGEST_WAIT, loadLazyCode()).catch(() => {
    throw new NoConnectionError();
  });

/** The names that built-in functions use for their error callback. */
const ERROR_CALLBACKS = ['errorProcess', 'error', 'onError', KEYS.CATCH, KEYS.ERROR, KEYS.ON_ERROR];

function fail({ callbacks, executeProcesses, functionId, store }: CallableArgs) {
  const error = new NoConnectionError();
  showConnectionError(error);
  // Close the loader here: flows may do so in the success callback, which will not run.
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  for (const list of ERROR_CALLBACKS)
    void executeProcesses(functionId, callbacks[list], error.message);
}

/** Loads a built-in function lazily. If that fails, the step's error callback runs instead. */
export const loadOnFirstCall =
  (name: LazyFunction): Callable =>
  async (args) => {
    const code = await load().catch(() => undefined);
    const callable: Callable = code?.lazyFunctions[name] ?? fail;
    return callable(args);
  };

export const dateText = async (...args: Parameters<LazyCode['dateText']>) =>
  (await load()).dateText(...args);
