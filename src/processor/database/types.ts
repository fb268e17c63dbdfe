import type { DatabaseCacheUpdate } from '@/shell/appState/state';

export interface ReadSnapshot {
  val(): unknown;
}

export interface ReadRequest {
  path: string;
  projectId: string;
  isDevelopment: boolean;
  /** Called once, or on every change if `isRealTime` is set. */
  listener: (snapshot: ReadSnapshot) => void;
  /** Called with an error message if the read fails, or if the database ends a realtime read. */
  onError?: (message: string) => void;
  isRealTime?: boolean;
  /** Maximum age of a cached answer, in seconds. */
  timeToRefresh?: number;
  sendUpdateToDbCache?: (update: DatabaseCacheUpdate) => void;
  filter?: unknown;
  orderBy?: unknown;
  startAt?: unknown;
  endAt?: unknown;
  limitToFirst?: unknown;
  limitToLast?: unknown;
}

interface ChangeRequest {
  projectId: string;
  isDevelopment: boolean;
  shouldUpdateDbCache?: boolean;
  setRenderDbCache?: (update: DatabaseCacheUpdate) => void;
}

export interface WriteRequest extends ChangeRequest {
  /** New values by path. */
  updates: Record<string, unknown>;
  /** Called with an error message for each path that fails, and finally once without a message. */
  listener: (error?: string) => void;
}

export interface DeleteRequest extends ChangeRequest {
  path: string;
  listener: (succeeded: boolean) => void;
}

export interface DatabaseCore {
  read(request: ReadRequest): void;
  write(request: WriteRequest): Promise<void>;
  delete(request: DeleteRequest): void;
  cleanListeners(): void;
}
