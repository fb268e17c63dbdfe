import { entryVars, StepList, StepReference, type Step, type Steps } from './dsl';
import { placeIdOf } from './ids';
import type { EntryVar, FunctionRecord } from './types';

/** The steps whose outputs the current step can read. */
interface Scope {
  /** The step whose callback contains the current one. */
  caller: string;
  /** The step before the current one in the same list. */
  previous: string;
  labels: Record<string, string>;
}

const emptyScope = (): Scope => ({ caller: '', previous: '', labels: {} });
const FIXED_ID = /^(func_)?[1-9A-HJ-NP-Za-km-z]{21,22}$/;

/**
 * The records written so far, and the mistakes found. `places` contains, by id, where each record
 * and page comes from.
 */
export interface Written {
  functions: Record<string, FunctionRecord>;
  places: Map<string, string>;
  /** Steps by id. A step that stands in several lists becomes a single record. */
  steps: Map<string, Step>;
  faults: string[];
}

/**
 * Returns functions that write the steps of one flow as records. `list` takes steps and returns
 * their ids. `data` takes a value that contains steps, such as a page, and returns it with their
 * ids instead.
 */
export function writer(flow: string, { functions, places, steps: written, faults }: Written) {
  const fail = (place: string, message: string) => {
    faults.push(`${flow}${place}: ${message}`);
    return '';
  };

  const list = (steps: Steps, path: string, outer: Scope): string[] => {
    const scope = { ...outer, labels: Object.create(outer.labels) as Scope['labels'] };
    const placed = place(steps, path);
    for (const { step, id } of placed) if (step.label) scope.labels[step.label] = id;
    placed.forEach(({ step, id, at }, index) => {
      if (!step.function || written.get(id) === step) return;
      if (functions[id]) return void fail(at, `the id ${id} is taken by ${places.get(id)}`);
      places.set(id, flow + at);
      written.set(id, step);
      // adds the record before its callbacks, so that a callback step with the same id is reported
      functions[id] = { ...step.fields, id, function: step.function, name: step.name };
      write(functions[id], step, at, { ...scope, previous: placed[index - 1]?.id ?? '' });
    });
    return placed.map(({ id }) => id);
  };

  const write = (record: FunctionRecord, step: Step, at: string, scope: Scope) => {
    const inputs = entryVars(step.inputs);
    if (Object.keys(inputs).length > 0)
      record.entryVars = data(inputs, at, scope) as Record<string, EntryVar>;
    const callbacks = Object.entries(step.callbacks).filter(([, steps]) => steps?.length);
    if (callbacks.length > 0)
      record.callback = Object.fromEntries(
        callbacks.map(([name, steps]) => [
          name,
          list(steps ?? [], `${at}/${name}`, { ...scope, caller: record.id, previous: '' }),
        ]),
      );
  };

  /**
   * Numbers the steps of a list, with a separate count for each built-in function that they call.
   * Ids contain these numbers, so a new step changes fewer ids of other steps.
   */
  const place = (steps: Steps, path: string) => {
    const seen: Record<string, number> = {};
    return steps.map((step) => {
      const name = step.fields?.id ?? step.label;
      const nth = name ? 1 : (seen[step.function] = (seen[step.function] ?? 0) + 1);
      const at = `${path}/${name ?? step.function}${nth > 1 ? nth : ''}`;
      return { step, at, id: step.fields?.id ?? 'func_' + placeIdOf(flow, at) };
    });
  };

  const idOf = ({ label }: StepReference, path: string, scope: Scope): string => {
    if (label === '^')
      return scope.caller || fail(path, '`result()` only works in callbacks: use `out` or `item`');
    if (label === '<') return scope.previous || fail(path, '`last` needs a step before this one');
    const id = scope.labels[label] ?? (FIXED_ID.test(label) ? label : '');
    return id || fail(path, `no step around this one has the label "${label}"`);
  };

  const data = (value: unknown, path: string, scope: Scope): unknown => {
    if (value instanceof StepReference) return idOf(value, path, scope);
    if (value instanceof StepList) return list(value.steps, path, scope);
    if (Array.isArray(value))
      return value.map((part, index) =>
        data(part, `${path}.${part?.id ?? part?.type ?? index}`, scope),
      );
    if (!value || typeof value !== 'object') return value;
    if ('process' in value && Array.isArray(value.process)) return eventOf(value, path);
    const plain = Object.fromEntries(
      Object.entries(value)
        .filter(([, part]) => part !== undefined)
        .map(([name, part]) => [name, data(part, `${path}.${name}`, scope)]),
    );
    return plain.tag && !plain.id ? { ...plain, id: placeIdOf(flow, path) } : plain;
  };

  /**
   * Writes an event and its steps. They get an empty scope, because events of list items cannot
   * read the outputs of the steps that filled the list.
   */
  const eventOf = (event: object, path: string) => {
    const { id, type, process } = event as { id?: string; type: string; process: Steps };
    return {
      id: id ?? 'evn_' + placeIdOf(flow, path),
      type,
      process: list(process, path, emptyScope()),
    };
  };

  return {
    list: (steps: Steps) => list(steps, '', emptyScope()),
    data: (value: unknown) => data(value, '', emptyScope()),
  };
}

/** Sorts the keys of all records by character code. */
export function sortKeys<T>(value: T): T {
  if (Array.isArray(value)) return value.map(sortKeys) as T;
  if (!value || typeof value !== 'object') return value;
  const members = Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1));
  const numeric = members.find(([name]) => /^\d+$/.test(name));
  // JavaScript puts whole numbers before all other keys, which would undo the sorting
  if (numeric) throw new Error(`No map may have the whole number ${numeric[0]} as a key`);
  return Object.fromEntries(members.map(([name, member]) => [name, sortKeys(member)])) as T;
}
