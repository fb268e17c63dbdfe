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

  /** Keeps listening after a timeout, because the first answer may still arrive. */
  const follow = ({ query, route, answer, fail }: Following) => {
    // this is a retry: replace the listener that timed out
    const repeated = liveReads.find((one) => one.hasFailed && areDbRoutesEqual(one.route, route));
    repeated?.end();
    liveReads = liveReads.filter((one) => one !== repeated);

    const read: LiveRead = { route, end: () => {}, hasFailed: false };
    const heard = new Promise<void>((hear) => {
      const hearing =
        <Heard>(then: (heard: Heard) => void) =>
        (value: Heard) => {
          read.hasFailed = false;
          hear();
          then(value);
        };
      read.end = onValue(query, hearing(answer), hearing(fail));
    });
    liveReads.push(read);
    awaitResponse(query, heard).catch((error) => {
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
