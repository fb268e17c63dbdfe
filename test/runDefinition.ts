import type { BuildOrders } from '@/definition/types';
import { buildProcessor } from '@/processor/buildProcessor';
import { createEmptyFunctionOutputs } from '@/processor/evaluator/outputs';
import { buildFunctionProcesses } from '@/processor/executor/buildFunctionProcess';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { Callable, FunctionsDefinitions, RootProcessor, RunContext } from '@/processor/types';
import type { AppStateAction, AppStateStore, AppStateStoreState } from '@/shell/appState/state';
import { buildListeners } from '@/shell/listeners';

import { withIds, type Records } from './records';

/** Taken before a test may stop the clock. */
const afterAllPromises = setTimeout;

/** Records by id; their id and name are filled in. */
export type Definition = Partial<
  Pick<BuildOrders, 'appProcesses' | 'apis' | 'pages' | 'palette'>
> & {
  functions?: Records;
};

interface Surroundings {
  /** The built-in functions; `note` is always there and writes its entry `value` into the trace. */
  kinds?: FunctionsDefinitions;
  root?: Partial<RootProcessor>;
  state?: Partial<AppStateStoreState>;
  /** Answers actions; without it the state stays as it is. */
  reduce?: (state: AppStateStoreState, action: AppStateAction) => AppStateStoreState;
}

/** A store that notes its actions. */
function buildStore(
  initial: AppStateStoreState,
  trace: unknown[],
  reduce: Surroundings['reduce'] = (state) => state,
): AppStateStore {
  let state = initial;
  const { listen, tell } = buildListeners();
  return {
    getState: () => state,
    subscribe: listen,
    dispatch(action) {
      trace.push(action);
      state = reduce(state, action);
      tell();
      return action;
    },
  };
}

/** A store and a processor around a definition written in the test, and a way to run its lists. */
export function prepareDefinition(definition: Definition = {}, surroundings: Surroundings = {}) {
  /** What happened, in order: notes, alerts and the store's actions. */
  const trace: unknown[] = [];
  const note: Callable = ({ entryVars }) => void trace.push(entryVars.value);
  const kinds = Object.assign(Object.create(null), { note }, surroundings.kinds);

  const state = {
    appId: 'app',
    projectId: 'project',
    buildOrders: { ...definition, functions: withIds(definition.functions) },
    flattedControls: new Map(),
    routing: { stack: [{ key: 'route', pageId: 'page', params: {} }] },
    localStorage: { data: {}, listeners: {} },
    loadingPage: { isOpened: false },
    ...surroundings.state,
    functions: { areEnabled: true, definitions: kinds },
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

  /** Runs a list as an event does, until the list itself has run. */
  const execute = (ids: string[], context?: Partial<RunContext>) =>
    executeProcessesFactory({ store, processor, ...contextOf(context) })(
      undefined,
      buildFunctionProcesses(ids, { store, functionsDefinitions: kinds }),
    );

  return {
    store,
    processor,
    trace,
    kinds,
    execute,
    evaluate: (entryVar: unknown, context?: Partial<RunContext>) =>
      processor.evaluateVarFactory(contextOf(context))(entryVar as never),
    /** Runs a list and all that follows from it at once; gives the trace. */
    async run(ids: string[], context?: Partial<RunContext>) {
      await execute(ids, context);
      await new Promise((resolve) => afterAllPromises(resolve));
      return trace;
    },
  };
}
