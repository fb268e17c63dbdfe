import type { PropsWithChildren } from 'react';
import { Animated } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';

import { Render } from '@/components/atoms/Render';
import type { BuildOrders } from '@/definition/types';
import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';
import type { Callable, RootProcessorArgs } from '@/processor/types';
import { ApplicationRunner } from '@/renderer/app/ApplicationRunner';
import {
  controlRenderDefaultWrapper,
  defaultRendererContext,
  type RendererContext,
} from '@/renderer/context';
import '@/renderer/controls';
import { AppStateStoreProvider } from '@/shell/appState/context';
import { applicationStoreReducer } from '@/shell/applicationStore/store';

import { makeStore } from './makeStore';
import { withIds, type Records } from './records';

export type Definition = Omit<BuildOrders, 'functions'> & {
  /** Function records by id. Their `id` and `name` are added automatically. */
  functions?: Records;
};

export interface Surroundings {
  /** Built-in functions in addition to `note`, which adds its input `value` to the trace. */
  callables?: Record<string, Callable>;
  context?: Partial<RendererContext>;
  platformOS?: string;
}

const nobody = {
  currentUser: null,
  onAuthStateChanged(report: (user: null) => void) {
    report(null);
    return () => {};
  },
  beforeAuthStateChanged: () => () => {},
};

const PHONE = { width: 400, height: 800 };

/** Sets up the real stores, processor and pages for a definition from a test. */
export async function prepareApp(definition: Definition, surroundings: Surroundings = {}) {
  const trace: unknown[] = [];
  const note: Callable = ({ entryVars }) => void trace.push(entryVars.value);
  const applicationStore = createStore(applicationStoreReducer);
  const store = makeStore({
    buildOrders: { ...definition, functions: withIds(definition.functions) },
    functions: {
      areEnabled: true,
      definitions: Object.assign(Object.create(null), { note }, surroundings.callables),
    },
  });
  const processor = await buildCorvaneProcessor({
    store,
    dispatch: applicationStore.dispatch,
    alert: (title, message) => void trace.push({ alert: [title, message] }),
    isInDevelopment: false,
    getApplicationState: () => applicationStore.getState().appState,
    firebase: {
      auth: () => nobody,
      database: () => ({}),
    } as unknown as RootProcessorArgs['firebase'],
    platformOS: surroundings.platformOS ?? 'web',
    getLanguageLocale: () => 'es_MX',
    requestDevEnvVariableFromNetwork: async () => undefined,
  });
  const Stores = ({ children }: PropsWithChildren) => (
    <Provider store={applicationStore}>
      <AppStateStoreProvider store={store}>{children}</AppStateStoreProvider>
    </Provider>
  );
  const context: RendererContext = {
    Render,
    Animated,
    functions: { processor },
    renderControl: controlRenderDefaultWrapper,
    dimentions: { window: PHONE, screen: PHONE },
    imageStaticSourcesByFileName: {},
    ...surroundings.context,
  };
  const Pages = () => (
    <Stores>
      <defaultRendererContext.Provider value={context}>
        <ApplicationRunner />
      </defaultRendererContext.Provider>
    </Stores>
  );
  return { store, applicationStore, processor, trace, Stores, Pages };
}
