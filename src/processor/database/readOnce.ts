import { child, get, onValue, type DataSnapshot, type Query } from 'firebase/database';

import { settlesWithin } from '@/shell/async';

const LONGEST_WAIT = 5_000;
const SHORT_WAIT = 500;
const REMEMBERED_FOR = 30_000;

export class NoConnectionError extends Error {
  override message = 'No hay conexión a internet';
}

/** The client itself knows: this asks nobody. */
const isConnected = ({ ref }: Query) =>
  new Promise<boolean>((resolve) => {
    const tell = (state: DataSnapshot) => resolve(state.val() === true);
    onValue(child(ref.root, '.info/connected'), tell, { onlyOnce: true });
  });

let lastFailure = -Infinity;
/** A cart is checked line by line: only the first one waits for the connection to come back. */
const patience = () => (Date.now() < lastFailure + REMEMBERED_FOR ? SHORT_WAIT : LONGEST_WAIT);

/** Without a connection the database would wait for ever, and a loader with it. */
export async function readOnce(query: Query) {
  const reading = get(query);
  while (!(await settlesWithin(patience(), reading))) {
    if (await isConnected(query)) continue;
    lastFailure = Date.now();
    throw new NoConnectionError();
  }
  return reading;
}
