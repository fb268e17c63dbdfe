import { entryVars, StepList, StepReference, type Step, type Steps } from './author';
import { placeIdOf } from './ids';
import type { EntryVar, FunctionRecord } from './types';

/** What steps may read: the outputs of the lists around them. */
interface Scope {
  /** The step whose list this is. */
  caller: string;
  /** The step before this one. */
  previous: string;
  labels: Record<string, string>;
}

const emptyScope = (): Scope => ({ caller: '', previous: '', labels: {} });
const GIVEN_ID = /^(func_)?[1-9A-HJ-NP-Za-km-z]{21,22}$/;

/** All records of the definition, the source of each, also of pages, and what went wrong. */
export interface Written {
  functions: Record<string, FunctionRecord>;
  places: Map<string, string>;
  /** By id: a step that several lists hold is one record. */
  steps: Map<string, Step>;
  faults: string[];
}

/**
 * Writes the records of one flow: `list` those of its steps, whose ids it returns, `data` those of
 * steps inside a value, such as a page, whose plain form it returns.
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
      if (!step.kind || written.get(id) === step) return;
      if (functions[id]) return void fail(at, `the id ${id} is taken by ${places.get(id)}`);
      places.set(id, flow + at);
      written.set(id, step);
      // the record stands before its lists do, so that a second one under its id is noticed
      functions[id] = { ...step.fields, id, function: step.kind, name: step.name };
      write(functions[id], step, at, { ...scope, previous: placed[index - 1]?.id ?? '' });
    });
    return placed.map(({ id }) => id);
  };

  const write = (record: FunctionRecord, step: Step, at: string, scope: Scope) => {
    const inputs = entryVars(step.inputs);
    if (Object.keys(inputs).length > 0)
      record.entryVars = data(inputs, at, scope) as Record<string, EntryVar>;
    const lists = Object.entries(step.lists).filter(([, steps]) => steps?.length);
    if (lists.length > 0)
      record.callback = Object.fromEntries(
        lists.map(([name, steps]) => [
          name,
          list(steps ?? [], `${at}/${name}`, { ...scope, caller: record.id, previous: '' }),
        ]),
      );
  };

  /** A new step of one kind leaves the ids of its neighbours of other kinds alone. */
  const place = (steps: Steps, path: string) => {
    const seen: Record<string, number> = {};
    return steps.map((step) => {
      const name = step.fields?.id ?? step.label;
      const nth = name ? 1 : (seen[step.kind] = (seen[step.kind] ?? 0) + 1);
      const at = `${path}/${name ?? step.kind}${nth > 1 ? nth : ''}`;
      return { step, at, id: step.fields?.id ?? 'func_' + placeIdOf(flow, at) };
    });
  };

  const idOf = ({ label }: StepReference, path: string, scope: Scope): string => {
    if (label === '^')
      return scope.caller || fail(path, '`result` needs a step whose list this is; use `out`');
    if (label === '<') return scope.previous || fail(path, '`last` needs a step before this one');
    const id = scope.labels[label] ?? (GIVEN_ID.test(label) ? label : '');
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

  /** An event has outputs of its own: it sees none of the list that filled its item. */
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

/** Every map in ascending character-code order. */
export function sorted<T>(value: T): T {
  if (Array.isArray(value)) return value.map(sorted) as T;
  if (!value || typeof value !== 'object') return value;
  const members = Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1));
  const numeric = members.find(([name]) => /^\d+$/.test(name));
  // such names would come first in a record, whatever their order here
  if (numeric) throw new Error(`No map may have the whole number ${numeric[0]} as a key`);
  return Object.fromEntries(members.map(([name, member]) => [name, sorted(member)])) as T;
}
