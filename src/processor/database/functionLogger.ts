import { ref, runTransaction, type Database } from 'firebase/database';

import {
  jsonStringifyRecursive,
  valueIsNullOrUndef,
  valueIsRecord,
  type UnknownRecord,
} from '@/shell/values';

const KEPT_RUNS = 10;

interface FunctionLoggerArgs {
  appId: string;
  database: Database;
  functionId: string;
  generateId: () => string;
  getTimestamp: () => number;
}

interface RunEntry extends UnknownRecord {
  id: string;
  callbacks?: UnknownRecord;
}

/** Accepts a list or an object, because Firebase returns sparse arrays as objects. */
const runsOf = (stored: unknown) =>
  Object.values(valueIsNullOrUndef(stored) ? [] : stored).filter(valueIsRecord) as RunEntry[];

const toText = (value: unknown) =>
  value === undefined ? undefined : jsonStringifyRecursive(value);

/** Stores the last runs of a function record for debugging. */
export async function createFunctionLogger(args: FunctionLoggerArgs) {
  const place = ref(args.database, `functionLogsByApp/${args.appId}/${args.functionId}`);
  const id = args.generateId();

  // Returns a list even if `stored` is null: Firebase first calls the function with its local copy,
  // and undefined would abort the transaction before it reaches the server.
  const change = async (edit: (runs: RunEntry[]) => RunEntry[]) => {
    await runTransaction(place, (stored) => edit(runsOf(stored)));
  };
  const changeRun = (edit: (run: RunEntry) => RunEntry) =>
    change((runs) => runs.map((run) => (run.id === id ? edit(run) : run)));

  const run: RunEntry = { id, timestamp: args.getTimestamp() };
  await change((runs) => [...runs, run].slice(-KEPT_RUNS));

  return {
    updateArgs: (given: unknown) => changeRun((old) => ({ ...old, args: toText(given) ?? null })),
    updateCallback: (name: string, given?: unknown) => {
      const call = { args: toText(given ?? null), timestamp: args.getTimestamp() };
      return changeRun((old) => ({ ...old, callbacks: { ...old.callbacks, [name]: call } }));
    },
    updateReturn: (value?: unknown) =>
      changeRun((old) => ({ ...old, returnValue: toText(value) ?? null })),
  };
}
