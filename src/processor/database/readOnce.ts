import { get, type Query } from 'firebase/database';

import { settlesWithin } from '@/shell/async';

import { giveLineUp, isConnectedWithin, LONGEST_ANSWER, noteFailure, patience } from './connection';

/** Fails without a connection: Firebase would wait forever, and the loader with it. */
export async function answerOf<Answer>({ ref }: Query, answer: Promise<Answer>) {
  const end = Date.now() + LONGEST_ANSWER;
  while (!(await settlesWithin(patience(), answer))) {
    if (!(await isConnectedWithin(0, ref))) throw noteFailure();
    if (Date.now() >= end) throw giveLineUp();
  }
  return answer;
}

export const readOnce = (query: Query) => answerOf(query, get(query));
