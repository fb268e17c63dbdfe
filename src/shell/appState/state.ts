import type { Store } from 'redux';

import type { ControlRecord } from '@/definition/controlRecords';
import type { BuildOrders } from '@/definition/types';
import type { FunctionsDefinitions } from '@/processor/types';

import type { AppStateConstants } from './constants';

export interface RouteTransition {
  type?: string;
  speed?: string;
}

export interface RoutingStackEntry {
  key: string;
  pageId: string;
  transition?: RouteTransition;
  params?: Record<string, unknown>;
  /** Whether the pages beneath are removed once this page has opened, so there is no way back. */
  replacesOthers?: boolean;
}

/** A database query. Equal routes share one cache entry. */
export interface DatabaseRoute {
  path: string;
  endAt?: unknown;
  filter?: unknown;
  limitToFirst?: number;
  orderBy?: unknown;
  startAt?: unknown;
  limitToLast?: number;
}

export interface DatabaseCacheEntry {
  route: DatabaseRoute;
  data?: unknown;
  lastUpdateTimestamp: number;
}

/**
 * New data for a cache entry. After a read, `data` is a plain value. After a write, it is an object
 * with `val()`. After a deletion, it is absent.
 */
export interface DatabaseCacheUpdate {
  route: DatabaseRoute;
  data?: unknown;
}

export type LocalStorageListener = (value: unknown) => void;

export interface FullScreenCameraCallbacks {
  onBarCodeRead?: (event: unknown) => void;
  onQRCodeRead?: (event: unknown) => void;
  onTakePicture?: (path: string) => void;
  onStartRecord?: (path: string) => void;
  onStopRecord?: (path: string) => void;
  onRejectedPermissions?: () => void;
  onClose?: () => void;
}

/** A control's current record and its place in the tree. */
export interface ControlInfo {
  control: ControlRecord;
  parentId?: string;
  /** The children that the control had at first. A list copies them for each item. */
  itemTemplate?: ControlRecord['controls'];
  /** Ids of the descendants that the last change has removed. Running steps may still need them. */
  replacedIds?: readonly string[];
}

/** Finds controls by id. Tests can use a Map. */
export interface ControlIndex {
  get(controlId: string): ControlInfo | undefined;
}

export interface AppStateStoreState {
  appId: string;
  projectId: string;
  buildOrders: BuildOrders;
  functions: { areEnabled: boolean; definitions: FunctionsDefinitions };
  flattedControls: ControlIndex;
  routing: { stack: RoutingStackEntry[] };
  localStorage: {
    data: unknown;
    listeners: Record<string, LocalStorageListener[] | undefined>;
    lastUpdates?: Record<string, unknown>;
  };
  firebaseRealtimeDatabase: { cache: DatabaseCacheEntry[] };
  fullScreenCamera: FullScreenCameraCallbacks & { isOpened: boolean };
  loadingPage: { isOpened: boolean; lottieUrl?: string };
  needsToRestart: boolean;
}

export interface AppStateAction {
  type: AppStateConstants;
  payload?: unknown;
  /** Set if storage has this data already: saving it again could undo another tab's changes. */
  isSaved?: boolean;
}

/** Redux only allows strings as action types; this store takes numbers. */
export type AppStateStore = Pick<Store<AppStateStoreState>, 'getState' | 'subscribe'> & {
  dispatch(action: AppStateAction): AppStateAction;
};

export interface KeyValueStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

export interface AppStateSetup {
  appId: string;
  projectId: string;
  buildOrders: BuildOrders;
  functions: AppStateStoreState['functions'];
  localStorage: KeyValueStorage;
}
