import { FUNCTION_SIGNATURES } from '../builtInFunctions';
import { CALLBACK_PREFIX, type Process } from '../dsl';
import { processes } from '../processes';
import type { AppProcessRecord, FunctionRecord } from '../types';

export const namesOf = (map: object = {}) => Object.keys(map);
export const isReturnValue = (record: FunctionRecord) => record.function === 'onComputeCallback';

/** The name of the callback that a `runCallback` step runs, or undefined for other steps. */
export const calledCallback = (record: FunctionRecord) =>
  record.function.startsWith(CALLBACK_PREFIX)
    ? record.function.slice(CALLBACK_PREFIX.length)
    : undefined;

interface Names {
  inputs: readonly string[];
  callbacks: readonly string[];
}

/** The inputs and callbacks that a record can have, or undefined for an unknown function. */
function knownNames(record: FunctionRecord, process?: AppProcessRecord): Names | undefined {
  if (calledCallback(record)) return { inputs: ['returnData'], callbacks: [] };
  if (isReturnValue(record)) return { inputs: ['returnValue'], callbacks: [] };
  if (process)
    return {
      inputs: namesOf(process.inputData),
      callbacks: [...namesOf(process.callbacks), ...(process.runingOnCloud ? ['onError'] : [])],
    };
  const signature = FUNCTION_SIGNATURES[record.function];
  const module = record.moduleDefinition as { inputFields?: object } | undefined;
  return (
    signature && {
      inputs: module ? namesOf(module.inputFields) : signature.inputs,
      callbacks: [...outcomesOf(record), ...signature.otherCallbacks],
    }
  );
}

/** Returns the callbacks for the ways in which a step can end. Each run calls exactly one. */
export function outcomesOf(record: FunctionRecord): readonly string[] {
  if (record.function === 'l') return record.X ?? [];
  if (record.function !== 'switch') return FUNCTION_SIGNATURES[record.function]?.outcomes ?? [];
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
  const { inputs, callbacks } = known;
  return [
    ...namesOf(record.entryVars).flatMap((name) =>
      inputs.includes(name) ? [] : [`unknown input "${name}"`],
    ),
    ...namesOf(record.callback).flatMap((name) =>
      callbacks.includes(name) ? [] : [`unknown callback "${name}"`],
    ),
  ];
}
