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
  /** Those beneath it go as soon as it has come in: it leads back to none of them. */
  replacesOthers?: boolean;
}

/** What was read: equal routes give equal answers. */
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

/** A write hands over an object whose `val()` gives the value; a deletion no data at all. */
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

/** A control as it now stands, and the control that holds it. */
export interface ControlInfo {
  control: ControlRecord;
  parentId?: string;
  /** The children that a list had before its first fill; every fill copies them. */
  itemTemplate?: ControlRecord['controls'];
  /** Controls that the last fill took out; runs of old items may still name them. */
  replacedIds?: readonly string[];
}

/** Every control by its id. In tests a Map will do. */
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
  /** Of local data as the device has it: another tab may have written more by now, which stays. */
  isSaved?: boolean;
}

/** Redux types its actions by text; the store of the app takes numbers. */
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
