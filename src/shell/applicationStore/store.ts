import { applyMiddleware, combineReducers, createStore, type Reducer } from 'redux';

import { buildSettings } from '@/shell/buildSettings';
import { stringifyActionTypes } from '@/shell/stringifyActionTypes';

import {
  ApplicationStoreActionTypes,
  buildAppResetAction,
  buildAppSetCustomFontNameAction,
} from './actions';
import {
  applicationStateBuildReducer,
  authReducer,
  buildPreviewerReducer,
  type AuthSlice,
  type PreviewerSlice,
} from './reducers';
import type { ApplicationStateSlice } from './types';

export interface ApplicationStoreState {
  auth: AuthSlice;
  previewer: PreviewerSlice;
  appState: ApplicationStateSlice;
}

export const previewerReducer = buildPreviewerReducer(buildSettings.appId);

export const applicationStoreReducer = combineReducers({
  auth: authReducer,
  previewer: previewerReducer,
  appState: applicationStateBuildReducer(buildSettings),
}) as Reducer<ApplicationStoreState>;

const store = createStore(applicationStoreReducer, applyMiddleware(stringifyActionTypes));

type ApplicationStore = Omit<typeof store, 'dispatch'> & {
  dispatch<Sent extends { type: string | number; payload?: unknown }>(action: Sent): Sent;
};

/** The global store, for all that is outside the pages: dialogs, menus, the font. */
export const applicationStore = store as unknown as ApplicationStore;

export const appResetAction = () => void applicationStore.dispatch(buildAppResetAction());

export const appSetCustomFontName = (name: string) =>
  void applicationStore.dispatch(buildAppSetCustomFontNameAction(name));

export const updateApplicationPreloadedSplashScreens = (
  payload: Record<string, { splashScreenUrl: string }>,
) =>
  void applicationStore.dispatch({
    type: ApplicationStoreActionTypes.UPDATE_APPLICATION_PRELOADED_SPLASH_SCREENS,
    payload,
  });

export const updateApplicationAppNotUpdated = () =>
  void applicationStore.dispatch({
    type: ApplicationStoreActionTypes.SET_APPLICATION_IS_APP_NOT_UPDATED,
  });
