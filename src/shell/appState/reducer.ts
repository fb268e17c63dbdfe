import type { ControlRecord } from '@/definition/controlRecords';
import type { ShadeBases } from '@/definition/types';
import type { UnknownRecord } from '@/shell/values';

import { AppStateConstants } from './constants';
import { indexControls, updateControl } from './controlTree';
import { updateDatabaseCache } from './databaseCache';
import { applyLocalUpdates } from './localData';
import {
  changeTop,
  makeRoute,
  removeRoute,
  removeRoutesBeneath,
  setParam,
  setTransition,
  type NewRoute,
  type RouteReference,
} from './routing';
import { appStateSelectBOInitialPageId } from './selectors';
import type {
  AppStateSetup,
  AppStateStoreState,
  DatabaseCacheEntry,
  DatabaseCacheUpdate,
  FullScreenCameraCallbacks,
  LocalStorageListener,
  RouteTransition,
  RoutingStackEntry,
} from './state';

type State = AppStateStoreState;

const withCache = (state: State, cache: DatabaseCacheEntry[]): State => ({
  ...state,
  firebaseRealtimeDatabase: { cache },
});

const withLocalStorage = (state: State, change: Partial<State['localStorage']>): State => ({
  ...state,
  localStorage: { ...state.localStorage, ...change },
});

const withStack = (state: State, stack: RoutingStackEntry[]): State =>
  stack === state.routing.stack ? state : { ...state, routing: { stack } };

const changes = {
  [AppStateConstants.BO_REQUEST_RESET]: (state: State) => ({ ...state, needsToRestart: true }),

  [AppStateConstants.BO_SET_PALETTE]: (state: State, shadeBases: ShadeBases) => ({
    ...state,
    buildOrders: {
      ...state.buildOrders,
      palette: { ...state.buildOrders.palette, shadeBases },
    },
  }),

  [AppStateConstants.BO_UPDATE_CONTROL_BY_ID]: (
    state: State,
    { control, dataToUpdate }: { control: ControlRecord; dataToUpdate: UnknownRecord },
  ) => updateControl(state, control.id, dataToUpdate),

  [AppStateConstants.FIREBASE_REALTIME_DATABASE_SET_CACHE]: withCache,

  [AppStateConstants.FIREBASE_REALTIME_DATABASE_UPDATE_CACHE]: (
    state: State,
    update: DatabaseCacheUpdate,
  ) => withCache(state, updateDatabaseCache(state.firebaseRealtimeDatabase.cache, update)),

  [AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN]: (
    state: State,
    callbacks: FullScreenCameraCallbacks,
  ) => ({ ...state, fullScreenCamera: { ...callbacks, isOpened: true } }),

  [AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE]: (state: State) =>
    state.fullScreenCamera.isOpened
      ? { ...state, fullScreenCamera: { ...state.fullScreenCamera, isOpened: false } }
      : state,

  [AppStateConstants.LOADING_PAGE_REQUEST_OPEN]: (
    state: State,
    loadingPage?: { lottieUrl?: string },
  ) => ({ ...state, loadingPage: { isOpened: true, lottieUrl: loadingPage?.lottieUrl } }),

  [AppStateConstants.LOADING_PAGE_REQUEST_CLOSE]: (state: State) =>
    state.loadingPage.isOpened
      ? { ...state, loadingPage: { ...state.loadingPage, isOpened: false } }
      : state,

  [AppStateConstants.LOCAL_STORAGE_SET_DATA]: (state: State, data: unknown) =>
    withLocalStorage(state, { data }),

  [AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES]: (state: State, lastUpdates: UnknownRecord) =>
    withLocalStorage(state, {
      data: applyLocalUpdates(state.localStorage.data, lastUpdates),
      lastUpdates,
    }),

  [AppStateConstants.LOCAL_STORAGE_CLEAN_DATA]: (state: State) =>
    withLocalStorage(state, { data: undefined }),

  [AppStateConstants.LOCAL_STORAGE_ADD_LISTENER]: (
    state: State,
    { path, listener }: { path: string; listener: LocalStorageListener },
  ) => {
    const { listeners } = state.localStorage;
    return withLocalStorage(state, {
      listeners: { ...listeners, [path]: [...(listeners[path] ?? []), listener] },
    });
  },

  [AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES]: (state: State) =>
    withLocalStorage(state, { listeners: {}, lastUpdates: undefined }),

  [AppStateConstants.ROUTING_PUSH]: (state: State, route: NewRoute) =>
    withStack(state, [...state.routing.stack, makeRoute(route)]),

  [AppStateConstants.ROUTING_REPLACE_TOP]: (state: State, route: NewRoute) =>
    withStack(
      state,
      changeTop(state.routing.stack, () => makeRoute(route)),
    ),

  [AppStateConstants.ROUTING_GO_BACK]: (state: State, route?: RouteReference) =>
    withStack(state, removeRoute(state.routing.stack, route)),

  [AppStateConstants.ROUTING_CLEAR_AFTER_REPLACE_ANIMATION]: (
    state: State,
    route?: RouteReference,
  ) => withStack(state, removeRoutesBeneath(state.routing.stack, route)),

  [AppStateConstants.ROUTING_SET_CURRENT_ROUTE_TRANSITION]: (
    state: State,
    transition: RouteTransition,
  ) => withStack(state, setTransition(state.routing.stack, transition)),

  [AppStateConstants.ROUTING_DANGEROUSLY_SET_CURRENTPAGE_PARAM]: (
    state: State,
    { paramKey, paramValue }: { paramKey: string; paramValue: unknown },
  ) => withStack(state, setParam(state.routing.stack, paramKey, paramValue)),
};

function makeInitialState({ appId, projectId, buildOrders, functions }: AppStateSetup): State {
  const state: State = {
    appId,
    projectId,
    buildOrders,
    functions,
    flattedControls: indexControls(buildOrders),
    routing: { stack: [] },
    localStorage: { data: {}, listeners: {} },
    firebaseRealtimeDatabase: { cache: [] },
    fullScreenCamera: { isOpened: false },
    loadingPage: { isOpened: false },
    needsToRestart: false,
  };
  const pageId = appStateSelectBOInitialPageId(state);
  return pageId ? withStack(state, [makeRoute({ pageId })]) : state;
}

type Change = (state: State, payload: unknown) => State;

export function appStateBuildReducer(setup: AppStateSetup) {
  return (
    state: State = makeInitialState(setup),
    action: { type: number | string; payload?: unknown },
  ): State => {
    const change = (changes as Record<string, Change | undefined>)[action.type];
    return change ? change(state, action.payload) : state;
  };
}
