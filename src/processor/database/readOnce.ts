import { get, type Query } from 'firebase/database';

import { settlesWithin } from '@/shell/async';

import {
  connectionTimeout,
  countReceivedBytes,
  countReconnects,
  isConnectedWithin,
  recordConnectionFailure,
  replaceDeadConnection,
  RESPONSE_TIMEOUT,
} from './connection';

/**
 * Bytes. Messages of an open chat and the like may arrive although a request was lost, so this much
 * data does not prolong a wait.
 */
const SMALL_ANSWERS = 10_000;

/**
 * Waits for the response to a read. Fails without a connection, because Firebase would wait forever
 * and the loader would never close.
 */
export async function awaitResponse<Answer>({ ref }: Query, answer: Promise<Answer>) {
  let end = Date.now() + RESPONSE_TIMEOUT;
  let received = countReceivedBytes(ref);
  let reconnects = countReconnects();
  const wasReplaced = () => countReconnects() !== reconnects;
  while (!(await settlesWithin(connectionTimeout(), answer))) {
    const isConnected = await isConnectedWithin(0, ref);
    // Waits longer while a large answer arrives, which takes its time on a slow network.
    if (countReceivedBytes(ref) > received + SMALL_ANSWERS) {
      end = Date.now() + RESPONSE_TIMEOUT;
      received = countReceivedBytes(ref);
    }
    if (isConnected && Date.now() < end) {
      reconnects = countReconnects();
      continue;
    }
    // If another request has just replaced the connection, the new one may still respond.
    const isDead = isConnected && !wasReplaced();
    const failure = isDead ? replaceDeadConnection() : recordConnectionFailure();
    // Waits once more after a reconnect, because the SDK repeats the request on the new connection.
    if (!wasReplaced() || !(await settlesWithin(connectionTimeout(), answer))) throw failure;
  }
  return answer;
}

export const readOnce = (query: Query) => awaitResponse(query, get(query));
