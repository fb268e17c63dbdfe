// eslint-disable-next-line no-restricted-imports -- all others write through this file
import * as client from 'firebase/database';

import { settlesWithin } from '@/shell/async';

import {
  connectionTimeout,
  isConnectedWithin,
  recordConnectionFailure,
  replaceDeadConnection,
  RESPONSE_TIMEOUT,
  showConnectionError,
  trackWrite,
  watchLargeAnswers,
  type NoConnectionError,
} from './connection';

type Place = client.DatabaseReference;

/**
 * Fails without a connection. Otherwise the SDK would queue the write and could send it hours after
 * the shopper was told that it failed.
 */
export async function requireConnection(place: Place) {
  if (!(await isConnectedWithin(connectionTimeout(), place)))
    throw showFailure(recordConnectionFailure());
}

function showFailure(error: NoConnectionError) {
  showConnectionError(error);
  return error;
}

/**
 * A pending write inside the SDK. The SDK sends it again on each new connection until the server
 * responds.
 */
interface Put {
  onComplete: (status: string) => void;
}
interface Sender {
  outstandingPuts_: (Put | undefined)[];
  outstandingPutCount_: number;
}

/**
 * Returns a function that cancels the write that was started last. The SDK has no API for this, so
 * the function changes private fields of the SDK. If an SDK update renames these fields, writes
 * still work, but a write that has timed out may arrive late.
 */
function buildCancel(place: Place) {
  const { _repo } = place as { _repo?: { server_?: Partial<Sender> } };
  const { server_: sender = {} } = _repo ?? {};
  const put = sender.outstandingPuts_?.at(-1);
  // Call the returned function only after closing the connection. Otherwise a late response would
  // subtract the write from the SDK's count of pending writes a second time.
  return () => {
    const { outstandingPuts_: puts, outstandingPutCount_: count } = sender;
    const index = puts?.indexOf(put) ?? -1;
    if (!puts || !count || !put?.onComplete || index < 0) return;
    delete puts[index];
    sender.outstandingPutCount_ = count - 1;
    put.onComplete('disconnect');
  };
}

/** Waits for the response to a write. Rejects with `failure` if the connection is dead. */
async function awaitWrite<Result>(place: Place, written: Promise<Result>, failure: () => Error) {
  const isReceiving = watchLargeAnswers(place);
  while (!(await settlesWithin(RESPONSE_TIMEOUT, written))) if (!isReceiving()) throw failure();
  return written;
}

const whileConnected =
  <Values extends unknown[]>(write: (place: Place, ...values: Values) => Promise<void>) =>
  async (place: Place, ...values: Values) => {
    await requireConnection(place);
    const written = write(place, ...values);
    const cancelWrite = buildCancel(place);
    const answered = awaitWrite(place, written, () => {
      const failure = replaceDeadConnection();
      cancelWrite();
      return showFailure(failure);
    });
    await trackWrite(answered);
  };

export const set = whileConnected(client.set);
export const setWithPriority = whileConnected(client.setWithPriority);
export const update = whileConnected(client.update);
export const remove = whileConnected(client.remove);

/**
 * Stores the value unless there is already a truthy one, and returns what is stored afterwards.
 * Unlike other writes, this transaction need not be cancelled after a timeout: the SDK drops it
 * when the connection closes.
 */
export async function setMissing(place: Place, value: unknown): Promise<unknown> {
  await requireConnection(place);
  const kept = client.runTransaction(place, (stored: unknown) => stored || value, {
    applyLocally: false,
  });
  const answered = awaitWrite(place, kept, () => showFailure(replaceDeadConnection()));
  const { snapshot } = await trackWrite(answered);
  return snapshot.val();
}
