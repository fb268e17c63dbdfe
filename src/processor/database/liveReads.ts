import { onValue, type Query } from 'firebase/database';

import type { DatabaseRoute } from '@/shell/appState/state';
import { areDbRoutesEqual } from '@/shell/values';

import { awaitResponse } from './readOnce';
import type { ReadSnapshot } from './types';

interface Following {
  query: Query;
  route: DatabaseRoute;
  answer: (snapshot: ReadSnapshot) => void;
  fail: (error: unknown) => void;
}

interface LiveRead {
  route: DatabaseRoute;
  end: () => void;
  hasFailed: boolean;
}

/** Manages realtime listeners, which all end together. */
export function buildLiveReads() {
  let liveReads: LiveRead[] = [];

  /** Starts a realtime read. Keeps listening after a timeout: the first answer may still arrive. */
  const follow = ({ query, route, answer, fail }: Following) => {
    // if this read is a retry, replaces the listener that timed out
    const repeated = liveReads.find((one) => one.hasFailed && areDbRoutesEqual(one.route, route));
    repeated?.end();
    liveReads = liveReads.filter((one) => one !== repeated);

    const read: LiveRead = { route, end: () => {}, hasFailed: false };
    const firstResponse = new Promise<void>((resolve) => {
      const receive =
        <Response>(callback: (response: Response) => void) =>
        (response: Response) => {
          read.hasFailed = false;
          resolve();
          callback(response);
        };
      const stop = onValue(query, receive(answer), receive(fail));
      read.end = () => {
        stop();
        resolve(); // otherwise a healthy connection would be replaced, because no response arrives
      };
    });
    liveReads.push(read);
    awaitResponse(query, firstResponse).catch((error) => {
      if (!liveReads.includes(read)) return;
      read.hasFailed = true;
      fail(error);
    });
  };

  const end = () => {
    const ending = liveReads;
    liveReads = [];
    for (const read of ending) read.end();
  };

  return { follow, end };
}
