import { ref, remove } from 'firebase/database';

import type { CallableArgs } from '@/processor/types';

import { runOnDirectPath } from './directPath';

export const firebaseRealtimeDbDeleteDirectCallable = (args: CallableArgs) =>
  runOnDirectPath(args, (path) => remove(ref(args.processor.root.firebase.database(), path)));
