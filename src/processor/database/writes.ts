// eslint-disable-next-line no-restricted-imports -- all others write through this file
import * as client from 'firebase/database';

import { within } from '@/shell/async';

import {
  giveLineUp,
  isConnectedWithin,
  LONGEST_ANSWER,
  noteFailure,
  noteWrite,
  patience,
  tellShopper,
  type NoConnectionError,
} from './connection';

type Place = client.DatabaseReference;

/**
 * The client keeps what it cannot send and sends it when it can: perhaps hours after the shopper
 * was told that it failed. So without a connection it gets nothing.
 */
export async function needConnection(place: Place) {
  if (!(await isConnectedWithin(patience(), place))) throw toldFailure(noteFailure());
}

function toldFailure(error: NoConnectionError) {
  tellShopper(error);
  return error;
}

/** A write that the client sends, on one line after the other, until it is answered. */
interface Put {
  onComplete: (status: string) => void;
}
interface Sender {
  outstandingPuts_: (Put | undefined)[];
  outstandingPutCount_: number;
}

/**
 * How to take back the write that has just begun. The client itself has no word for it: should an
 * update rename these members, writes go on, and only those that were given up may still arrive.
 */
function takingBack(place: Place) {
  const { _repo } = place as { _repo?: { server_?: Partial<Sender> } };
  const { server_: sender = {} } = _repo ?? {};
  const put = sender.outstandingPuts_?.at(-1);
  // only once the line is closed: an answer would count the write a second time
  return () => {
    const { outstandingPuts_: puts, outstandingPutCount_: count } = sender;
    const index = puts?.indexOf(put) ?? -1;
    if (!puts || !count || !put?.onComplete || index < 0) return;
    delete puts[index];
    sender.outstandingPutCount_ = count - 1;
    put.onComplete('disconnect');
  };
}

const whileConnected =
  <Values extends unknown[]>(write: (place: Place, ...values: Values) => Promise<void>) =>
  async (place: Place, ...values: Values) => {
    await needConnection(place);
    const written = write(place, ...values);
    const takeBack = takingBack(place);
    const answered = within(LONGEST_ANSWER, written, () => {
      const failure = giveLineUp();
      takeBack();
      return toldFailure(failure);
    });
    await noteWrite(answered);
  };

export const set = whileConnected(client.set);
export const setWithPriority = whileConnected(client.setWithPriority);
export const update = whileConnected(client.update);
export const remove = whileConnected(client.remove);

/**
 * Keeps the value where nothing is stored yet, or something empty, and gives what is stored there
 * then. The client drops it with its line, so there is nothing to take back.
 */
export async function setMissing(place: Place, value: unknown): Promise<unknown> {
  await needConnection(place);
  const kept = client.runTransaction(place, (stored: unknown) => stored || value, {
    applyLocally: false,
  });
  const answered = within(LONGEST_ANSWER, kept, () => toldFailure(giveLineUp()));
  const { snapshot } = await noteWrite(answered);
  return snapshot.val();
}
