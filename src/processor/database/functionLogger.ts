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

/** The database gives a list with gaps back as a record. */
const runsOf = (stored: unknown) =>
  Object.values(valueIsNullOrUndef(stored) ? [] : stored).filter(valueIsRecord) as RunEntry[];

const toText = (value: unknown) =>
  value === undefined ? undefined : jsonStringifyRecursive(value);

/** Notes the last runs of one function record for the people who build the app. */
export async function createFunctionLogger(args: FunctionLoggerArgs) {
  const place = ref(args.database, `functionLogsByApp/${args.appId}/${args.functionId}`);
  const id = args.generateId();

  // A first guess of "nothing stored" has to go through, or the transaction ends without asking.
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
