import type { BuildOrders } from '@/definition/types';
import { buildProcessor } from '@/processor/buildProcessor';
import { createEmptyFunctionOutputs } from '@/processor/evaluator/outputs';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { Callable, FunctionsDefinitions, RootProcessor, RunContext } from '@/processor/types';
import type { AppStateAction, AppStateStore, AppStateStoreState } from '@/shell/appState/state';
import { buildListeners } from '@/shell/listeners';

import { withIds, type Records } from './records';

/** The real timer, saved before a test installs a fake one. */
const afterAllPromises = setTimeout;

/** A definition with function records by id. Their `id` and `name` are added automatically. */
export type Definition = Partial<
  Pick<BuildOrders, 'appProcesses' | 'apis' | 'pages' | 'palette'>
> & {
  functions?: Records;
};

interface Surroundings {
  /** Built-in functions in addition to `note`, which adds its input `value` to the trace. */
  callables?: FunctionsDefinitions;
  root?: Partial<RootProcessor>;
  state?: Partial<AppStateStoreState>;
  /** The store's reducer. Without it, actions change nothing. */
  reduce?: (state: AppStateStoreState, action: AppStateAction) => AppStateStoreState;
}

/** A store that adds each action to the trace. */
function buildStore(
  initial: AppStateStoreState,
  trace: unknown[],
  reduce: Surroundings['reduce'] = (state) => state,
): AppStateStore {
  let state = initial;
  const { listen, notify } = buildListeners();
  return {
    getState: () => state,
    subscribe: listen,
    dispatch(action) {
      trace.push(action);
      state = reduce(state, action);
      notify();
      return action;
    },
  };
}

/** Creates a store and a processor for a definition from a test, and functions to run its steps. */
export function prepareDefinition(definition: Definition = {}, surroundings: Surroundings = {}) {
  /** The values of `note`, the alerts and the store's actions, in order. */
  const trace: unknown[] = [];
  const note: Callable = ({ entryVars }) => void trace.push(entryVars.value);
  const callables = Object.assign(Object.create(null), { note }, surroundings.callables);

  const state = {
    appId: 'app',
    projectId: 'project',
    buildOrders: { ...definition, functions: withIds(definition.functions) },
    flattedControls: new Map(),
    routing: { stack: [{ key: 'route', pageId: 'page', params: {} }] },
    localStorage: { data: {}, listeners: {} },
    loadingPage: { isOpened: false },
    ...surroundings.state,
    functions: { areEnabled: true, definitions: callables },
  } as AppStateStoreState;
  const store = buildStore(state, trace, surroundings.reduce);

  const root = {
    isInDevelopment: false,
    platformOS: 'web',
    appParams: {},
    controlsExtraData: {},
    alert: (title: string, message?: string) => void trace.push({ alert: [title, message] }),
    getLanguageLocale: () => 'es_MX',
    getControlRunContext: () => undefined,
    getAPIInformationById: (id: string) => definition.apis?.[id],
    firebase: { auth: () => ({ currentUser: null }) },
    ...surroundings.root,
  } as unknown as RootProcessor;
  const processor = buildProcessor(store, {
    id: 'processor',
    root,
    requestDevEnvVariableFromNetwork: async () => undefined,
    destroy: () => undefined,
  });

  const contextOf = (context: Partial<RunContext> = {}): RunContext => ({
    lastFunctionsOutputs: createEmptyFunctionOutputs(),
    ...context,
  });

  /** Runs steps as an event does. Callbacks may still be running when the promise resolves. */
  const execute = (ids: string[], context?: Partial<RunContext>) =>
    executeProcessesFactory({ store, processor, ...contextOf(context) })(
      undefined,
      buildFunctionProcesses(ids, { store, functionsDefinitions: callables }),
    );

  return {
    store,
    processor,
    trace,
    callables,
    execute,
    evaluate: (entryVar: unknown, context?: Partial<RunContext>) =>
      processor.evaluateVarFactory(contextOf(context))(entryVar as never),
    /** Runs steps and waits for all that they start, except for timers. Returns the trace. */
    async run(ids: string[], context?: Partial<RunContext>) {
      await execute(ids, context);
      await new Promise((resolve) => afterAllPromises(resolve));
      return trace;
    },
  };
}
