// eslint-disable-next-line no-restricted-imports -- all others write through this file
import * as client from 'firebase/database';

import { isConnectedWithin, noteFailure, patience, tellShopper } from './connection';

type Place = client.DatabaseReference;

/**
 * The client keeps what it cannot send and sends it when it can: perhaps hours after the shopper
 * was told that it failed. So without a connection it gets nothing.
 */
export async function needConnection(place: Place) {
  if (await isConnectedWithin(patience(), place)) return;
  const error = noteFailure();
  tellShopper(error);
  throw error;
}

const whileConnected =
  <Values extends unknown[]>(write: (place: Place, ...values: Values) => Promise<void>) =>
  async (place: Place, ...values: Values) => {
    await needConnection(place);
    await write(place, ...values);
  };

export const set = whileConnected(client.set);
export const setWithPriority = whileConnected(client.setWithPriority);
export const update = whileConnected(client.update);
export const remove = whileConnected(client.remove);
