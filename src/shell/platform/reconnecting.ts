import { goOffline, goOnline, onValue, ref, type Database } from 'firebase/database';

import { reportConnectionReturn } from '@/shell/connectionReturn';

/** In milliseconds. No attempt to connect takes longer, so a restart never interrupts one. */
const RESTART_INTERVAL = 30_000;

export function reconnect(database: Database) {
  goOffline(database);
  goOnline(database);
}

/**
 * Restarts the database client every 30 seconds while it is disconnected. By itself, the client does
 * not notice when a phone's network is back, and waits up to five minutes between attempts.
 */
export function keepReconnecting(database: Database) {
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = onValue(ref(database, '.info/connected'), (state) => {
    clearInterval(timer);
    if (state.val() === true) reportConnectionReturn();
    else timer = setInterval(reconnect, RESTART_INTERVAL, database);
  });
  return () => {
    stop();
    clearInterval(timer);
  };
}
