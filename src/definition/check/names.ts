import { ANSWER, type Process } from '../author';
import { KINDS } from '../kinds';
import { processes } from '../processes';
import type { AppProcessRecord, FunctionRecord } from '../types';

export const namesOf = (map: object = {}) => Object.keys(map);
export const isGive = (record: FunctionRecord) => record.function === 'onComputeCallback';

/** The name of the callback that an answer runs, or undefined for all other records. */
export const answerOf = (record: FunctionRecord) =>
  record.function.startsWith(ANSWER) ? record.function.slice(ANSWER.length) : undefined;

interface Names {
  inputs: readonly string[];
  lists: readonly string[];
}

/** The inputs and callbacks that a record can have, or undefined for an unknown kind. */
function knownNames(record: FunctionRecord, process?: AppProcessRecord): Names | undefined {
  if (answerOf(record)) return { inputs: ['returnData'], lists: [] };
  if (isGive(record)) return { inputs: ['returnValue'], lists: [] };
  if (process)
    return {
      inputs: namesOf(process.inputData),
      lists: [...namesOf(process.callbacks), ...(process.runingOnCloud ? ['onError'] : [])],
    };
  const kind = KINDS[record.function];
  const module = record.moduleDefinition as { inputFields?: object } | undefined;
  return (
    kind && {
      inputs: module ? namesOf(module.inputFields) : kind.inputs,
      lists: [...endsOf(record), ...kind.more],
    }
  );
}

/** Callbacks of which each run of the record calls exactly one. */
export function endsOf(record: FunctionRecord): readonly string[] {
  if (record.function === 'l') return record.X ?? [];
  if (record.function !== 'switch') return KINDS[record.function]?.ends ?? [];
  return [...namesOf(record.entryVars?.case?.subPath as object | undefined), 'onDefault'];
}

const optional = new Map<string | undefined, readonly string[]>(
  Object.values<Process>(processes).map(({ id, optional: names = [] }) => [id, names]),
);

/** Reports missing inputs: the process would run without them, and calculate with undefined. */
export const missingInputs = (record: FunctionRecord, process?: AppProcessRecord) =>
  namesOf(process?.inputData)
    .filter((name) => !(name in (record.entryVars ?? {})))
    .filter((name) => !optional.get(record.appProcessDetails?.id)?.includes(name))
    .map((name) => `the input "${name}" is missing`);

export function nameFaults(record: FunctionRecord, process?: AppProcessRecord): string[] {
  const known = knownNames(record, process);
  if (!known) return [`unknown built-in function "${record.function}"`];
  const { inputs, lists } = known;
  return [
    ...namesOf(record.entryVars).flatMap((name) =>
      inputs.includes(name) ? [] : [`unknown input "${name}"`],
    ),
    ...namesOf(record.callback).flatMap((name) =>
      lists.includes(name) ? [] : [`unknown callback "${name}"`],
    ),
  ];
}
