import { child, onValue, type Database, type DatabaseReference } from 'firebase/database';

import { settlesWithin } from '@/shell/async';
import { reconnect } from '@/shell/platform/reconnecting';
import { showToast } from '@/shell/platform/toast';
import { UserFacingError } from '@/shell/textForms';

const LONGEST_WAIT = 5_000;
const SHORT_WAIT = 2_000;
const REMEMBERED_FOR = 30_000;

export class NoConnectionError extends UserFacingError {
  override message = 'No hay conexión a internet';
}

/** Shows a toast, because the flows' own error messages do not mention the connection. */
export const showConnectionError = ({ message }: NoConnectionError) =>
  showToast({ message, duration: 'long', gravity: 'bottom' });

let lastFailure = -Infinity;
export function recordConnectionFailure() {
  lastFailure = Date.now();
  return new NoConnectionError();
}
/**
 * Returns how long to wait for a connection before reporting an error. The timeout is shorter after
 * a recent failure, so that the waits of several reads do not add up. It is still long enough to
 * reconnect if the shopper presses "Reintentar" just as the signal returns.
 */
export const connectionTimeout = () =>
  Math.abs(Date.now() - lastFailure) < REMEMBERED_FOR ? SHORT_WAIT : LONGEST_WAIT;

/** Uses the connection state that the SDK keeps locally; sends no request. */
export async function isConnectedWithin(milliseconds: number, { root }: DatabaseReference) {
  let stop = () => {};
  const connected = new Promise<void>((resolve) => {
    stop = onValue(child(root, '.info/connected'), (state) => {
      if (state.val() === true) resolve();
    });
  });
  const isConnected = await settlesWithin(milliseconds, connected);
  stop();
  return isConnected;
}

let reconnectDatabase = () => {};
let reconnects = 0;
export function setDatabaseToReconnect(database: Database) {
  reconnectDatabase = () => {
    reconnects += 1;
    reconnect(database);
  };
}
/** Returns how often the app has replaced the connection since it started. */
export const countReconnects = () => reconnects;

/**
 * Returns how much data the database has sent so far. The SDK has no API for this, so the function
 * reads private fields. If an SDK update renames them, answers that take longer than the timeout
 * fail even if their data is still arriving.
 */
function countReceivedBytes(place: DatabaseReference) {
  const { _repo } = place as { _repo?: { stats_?: { counters_?: { bytes_received?: number } } } };
  return _repo?.stats_?.counters_?.bytes_received ?? 0;
}

/**
 * Bytes. Messages of an open chat and the like may arrive although a request was lost, so this much
 * data does not prolong a wait.
 */
const SMALL_ANSWERS = 10_000;

/**
 * Returns a function that tells whether parts of a large answer have arrived since its last call.
 * On a slow network, the responses to later requests only arrive after that answer.
 */
export function watchLargeAnswers(place: DatabaseReference) {
  let received = countReceivedBytes(place);
  return () => {
    const total = countReceivedBytes(place);
    if (total <= received + SMALL_ANSWERS) return false;
    received = total;
    return true;
  };
}

let pendingWrites = 0;
export async function trackWrite<Result>(write: Promise<Result>) {
  pendingWrites += 1;
  try {
    return await write;
  } finally {
    pendingWrites -= 1;
  }
}
export const hasPendingWrites = () => pendingWrites > 0;

/**
 * Reconnects after a long idle time: if the network has silently dropped the connection, the next
 * request would hang. Does nothing during a write, because the SDK would send it a second time.
 */
export function renewConnection() {
  if (!hasPendingWrites()) reconnectDatabase();
}

/** A connection that is open, but has not responded after this time, is replaced. */
export const RESPONSE_TIMEOUT = 15_000;
export function replaceDeadConnection() {
  reconnectDatabase();
  return recordConnectionFailure();
}
