import type { PropsWithChildren } from 'react';
import { Animated } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';

import { Render } from '@/components/atoms/Render';
import type { BuildOrders, FunctionRecord } from '@/definition/types';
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
import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import { applicationStoreReducer } from '@/shell/applicationStore/store';

import { makeMemoryStorage } from './memoryStorage';

export type Definition = Omit<BuildOrders, 'functions'> & {
  /** By id; their id and name are filled in. */
  functions?: Record<string, Omit<FunctionRecord, 'id' | 'name'>>;
};

export interface Surroundings {
  /** Built-in functions beside `note`, which writes its entry `value` into the trace. */
  kinds?: Record<string, Callable>;
  context?: Partial<RendererContext>;
  platformOS?: string;
}

const nobody = {
  currentUser: null,
  onAuthStateChanged(report: (user: null) => void) {
    report(null);
    return () => {};
  },
};

const PHONE = { width: 400, height: 800 };

/** The real stores, processor and pages around a definition written in the test. */
export async function prepareApp(definition: Definition, surroundings: Surroundings = {}) {
  const trace: unknown[] = [];
  const note: Callable = ({ entryVars }) => void trace.push(entryVars.value);
  const functions = Object.entries(definition.functions ?? {}).map(([id, record]) => [
    id,
    { id, name: id, ...record },
  ]);
  const applicationStore = createStore(applicationStoreReducer);
  const store = appStateCreateStoreWidthoutInitialize({
    appId: 'app',
    projectId: 'project',
    buildOrders: { ...definition, functions: Object.fromEntries(functions) },
    functions: {
      areEnabled: true,
      definitions: Object.assign(Object.create(null), { note }, surroundings.kinds),
    },
    localStorage: makeMemoryStorage().storage,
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
