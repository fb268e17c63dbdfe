import { get, type Query } from 'firebase/database';

import { settlesWithin } from '@/shell/async';

import {
  connectionTimeout,
  countReconnects,
  isConnectedWithin,
  recordConnectionFailure,
  replaceDeadConnection,
  RESPONSE_TIMEOUT,
  watchLargeAnswers,
} from './connection';

/**
 * Waits for the response to a read. Fails without a connection, because Firebase would wait forever
 * and the loader would never close.
 */
export async function awaitResponse<Answer>({ ref }: Query, answer: Promise<Answer>) {
  let end = Date.now() + RESPONSE_TIMEOUT;
  const isReceiving = watchLargeAnswers(ref);
  let reconnects = countReconnects();
  const wasReplaced = () => countReconnects() !== reconnects;
  while (!(await settlesWithin(connectionTimeout(), answer))) {
    const isConnected = await isConnectedWithin(0, ref);
    if (isReceiving()) end = Date.now() + RESPONSE_TIMEOUT;
    if (isConnected && Date.now() < end) {
      reconnects = countReconnects();
      continue;
    }
    // If another request has just replaced the connection, the new one may still respond.
    const isDead = isConnected && !wasReplaced();
    const failure = isDead ? replaceDeadConnection() : recordConnectionFailure();
    if (!wasReplaced()) throw failure;
    // Waits on after a reconnect if the answer begins to arrive, because the SDK repeats the request.
    if (!(await settlesWithin(connectionTimeout(), answer)) && !isReceiving()) throw failure;
    end = Date.now() + RESPONSE_TIMEOUT;
  }
  return answer;
}

export const readOnce = (query: Query) => awaitResponse(query, get(query));
