import { createContext, type ReactNode } from 'react';
import { Provider, type ReactReduxContextValue } from 'react-redux';
import type { Store } from 'redux';

import type { AppStateStore, AppStateStoreState } from './state';

/** Context of the `appState` store. React-Redux's default context has the `applicationStore`. */
export const AppStateStoreContext =
  createContext<ReactReduxContextValue<AppStateStoreState> | null>(null);

interface AppStateStoreProviderProps {
  store: AppStateStore;
  children: ReactNode;
}

export const AppStateStoreProvider = ({ store, children }: AppStateStoreProviderProps) => (
  <Provider store={store as unknown as Store<AppStateStoreState>} context={AppStateStoreContext}>
    {children}
  </Provider>
);
