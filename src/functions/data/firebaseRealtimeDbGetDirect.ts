import { ref } from 'firebase/database';

import { readOnce } from '@/processor/database/readOnce';
import type { CallableArgs } from '@/processor/types';

import { runOnDirectPath } from './directPath';

export const firebaseRealtimeDbGetDirectCallable = (args: CallableArgs) =>
  runOnDirectPath(args, async (path) => {
    const snapshot = await readOnce(ref(args.processor.root.firebase.database(), path));
    return snapshot.val() as unknown;
  });
