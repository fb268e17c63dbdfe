import type { DatabaseCacheUpdate } from '@/shell/appState/state';

export interface ReadSnapshot {
  val(): unknown;
}

export interface ReadRequest {
  path: string;
  projectId: string;
  isDevelopment: boolean;
  /** Answers once, or on every change when `isRealTime`. */
  listener: (snapshot: ReadSnapshot) => void;
  /** Told in words why a read was refused or a live read ended. */
  onError?: (message: string) => void;
  isRealTime?: boolean;
  /** Seconds that a remembered answer may be old. */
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
  /** Path to value. */
  updates: Record<string, unknown>;
  /** Called with a text for each refused member, then once without one. */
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
