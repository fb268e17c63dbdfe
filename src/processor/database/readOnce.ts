import { get, type Query } from 'firebase/database';

import { settlesWithin } from '@/shell/async';

import { isConnectedWithin, noteFailure, patience } from './connection';

/** Without a connection the database would wait for ever, and a loader with it. */
export async function readOnce(query: Query) {
  const reading = get(query);
  while (!(await settlesWithin(patience(), reading))) {
    if (!(await isConnectedWithin(0, query.ref))) throw noteFailure();
  }
  return reading;
}
