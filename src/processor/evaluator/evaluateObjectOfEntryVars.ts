import type { EntryVar } from '@/definition/types';
import type { EvaluateEntryVar } from '@/processor/types';

import { isPromise } from './promises';

type Values = Record<string, unknown>;

interface Request {
  evaluator: EvaluateEntryVar;
  entryVarsObject?: Readonly<Record<string, EntryVar | null | undefined>>;
}

async function allOf(values: Values): Promise<Values> {
  const known = await Promise.all(Object.values(values));
  return Object.fromEntries(Object.keys(values).map((name, position) => [name, known[position]]));
}

/** Evaluates a record of entry variables. Returns a promise only if a value is asynchronous. */
export function evaluateObjectOfEntryVars(request: Request): Values | Promise<Values> {
  const { evaluator, entryVarsObject = {} } = request;
  const values: Values = {};
  let waits = false;
  for (const name of Object.keys(entryVarsObject)) {
    const entryVar = entryVarsObject[name];
    const value = entryVar ? evaluator(entryVar) : undefined;
    waits ||= isPromise(value);
    values[name] = value;
  }
  return waits ? allOf(values) : values;
}
