import { child, onValue, type Database, type DatabaseReference } from 'firebase/database';

import { settlesWithin } from '@/shell/async';
import { startOver } from '@/shell/platform/reconnecting';
import { showToast } from '@/shell/platform/toast';
import { ToldFailure } from '@/shell/textForms';

const LONGEST_WAIT = 5_000;
const SHORT_WAIT = 2_000;
const REMEMBERED_FOR = 30_000;

export class NoConnectionError extends ToldFailure {
  override message = 'No hay conexión a internet';
}

/** The texts of the flows only say that something failed. */
export const tellShopper = ({ message }: NoConnectionError) =>
  showToast({ message, duration: 'long', gravity: 'bottom' });

let lastFailure = -Infinity;
export function noteFailure() {
  lastFailure = Date.now();
  return new NoConnectionError();
}
/**
 * What reads one thing after the other waits long for the first only. A shopper who presses
 * "Reintentar" as the signal returns still gets the time that a new connection takes.
 */
export const patience = () =>
  Math.abs(Date.now() - lastFailure) < REMEMBERED_FOR ? SHORT_WAIT : LONGEST_WAIT;

/** The client itself knows whether it is connected: this asks nobody. */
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

let connectAnew = () => {};
export function replaceDeadLinesOf(database: Database) {
  connectAnew = () => startOver(database);
}

let writesUnderWay = 0;
/** A new line sends again what the old one has not answered: writes keep theirs. */
export async function noteWrite<Result>(write: Promise<Result>) {
  writesUnderWay += 1;
  try {
    return await write;
  } finally {
    writesUnderWay -= 1;
  }
}
export const isWriting = () => writesUnderWay > 0;

/** The network drops a line that rests for long, and nobody says so: the next question would wait in vain. */
export function renewLine() {
  if (!isWriting()) connectAnew();
}

/** A line can be open and carry nothing, for as long as a tunnel lasts: a new one may do better. */
export const LONGEST_ANSWER = 15_000;
export function giveLineUp() {
  connectAnew();
  return noteFailure();
}
