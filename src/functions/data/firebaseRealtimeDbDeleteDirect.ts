import { ref } from 'firebase/database';

import { remove } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';

import { runOnDirectPath } from './directPath';

export const firebaseRealtimeDbDeleteDirectCallable = (args: CallableArgs) =>
  runOnDirectPath(args, (path) => remove(ref(args.processor.root.firebase.database(), path)));
