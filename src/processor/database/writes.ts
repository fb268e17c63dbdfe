// eslint-disable-next-line no-restricted-imports -- all others write through this file
import * as client from 'firebase/database';

import { within } from '@/shell/async';

import {
  giveLineUp,
  isConnectedWithin,
  LONGEST_ANSWER,
  noteFailure,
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

const whileConnected =
  <Values extends unknown[]>(write: (place: Place, ...values: Values) => Promise<void>) =>
  async (place: Place, ...values: Values) => {
    await needConnection(place);
    await within(LONGEST_ANSWER, write(place, ...values), () => toldFailure(giveLineUp()));
  };

export const set = whileConnected(client.set);
export const setWithPriority = whileConnected(client.setWithPriority);
export const update = whileConnected(client.update);
export const remove = whileConnected(client.remove);
