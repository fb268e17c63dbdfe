import { goOffline, goOnline, onValue, ref, type Database } from 'firebase/database';

import { reportConnectionReturn } from '@/shell/connectionReturn';

/** No try takes longer. */
const LONGEST_TRY = 30_000;

export function startOver(database: Database) {
  goOffline(database);
  goOnline(database);
}

/**
 * Phones do not tell the database client that the network is back, and the pauses between its own
 * tries grow to five minutes. Starting over makes them short again.
 */
export function keepReconnecting(database: Database) {
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = onValue(ref(database, '.info/connected'), (state) => {
    clearInterval(timer);
    if (state.val() === true) reportConnectionReturn();
    else timer = setInterval(startOver, LONGEST_TRY, database);
  });
  return () => {
    stop();
    clearInterval(timer);
  };
}
