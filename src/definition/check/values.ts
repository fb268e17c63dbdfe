import type { ControlEvent } from '../controlRecords';
import type { EntryVar } from '../types';

/** Everything that a value refers to, including the values inside it. */
export interface References {
  outputs: string[];
  computed: string[][];
  controls: string[];
  pages: string[];
  transitions: Transition[];
  /** Names of the page values and process inputs that are read. */
  inputs: string[];
  appValues: string[];
  /** Placeholders in texts for which no value is given. */
  placeholders: string[];
  fills: ListInstructions[];
  events: ControlEvent[];
}

interface Transition {
  pageId: string;
  dataToSend?: object;
}

export interface ListInstructions {
  listControlId: string;
  listPageId: string;
  modifications: Record<string, { events?: ControlEvent[] }>;
}

/**
 * Returns the name of the page value, process input or app value that a reference reads. `subPath`
 * is this name. If only a part of the value is read, `subPath` is a record that contains the name.
 */
const nameIn = ({ subPath }: EntryVar) =>
  typeof subPath === 'string' ? subPath : (subPath as { value: string }).value;

interface Template {
  g: string;
  h: [name: string, value: EntryVar][];
}

const READERS: Record<string, (value: EntryVar, found: References) => void> = {
  outVar: ({ subPath }, found) =>
    found.outputs.push((subPath as { functionId: string }).functionId),
  computeFunction: ({ process }, found) => found.computed.push(process as string[]),
  elements: ({ subPath }, found) => found.controls.push(subPath as string),
  pageInputData: (value, found) => found.inputs.push(nameIn(value)),
  appRuntimeData: (value, found) => found.appValues.push(nameIn(value)),
  c: (value, found) => {
    const { g: text, h: members } = value as unknown as Template;
    const given = members.map(([name]) => name);
    for (const [, name = ''] of text.matchAll(/\$\{([^}]*)\}/g))
      if (!given.includes(name)) found.placeholders.push(name);
  },
  pageTransition: ({ subPath }, found) => {
    const transition = subPath as Transition;
    found.transitions.push(transition);
    found.pages.push(transition.pageId);
  },
  listInstructions: ({ subPath }, found) => {
    const fill = subPath as ListInstructions;
    found.fills.push(fill);
    found.pages.push(fill.listPageId);
    for (const { events = [] } of Object.values(fill.modifications)) found.events.push(...events);
  },
};

export function referencesIn(value: unknown): References {
  const found: References = {
    outputs: [],
    computed: [],
    controls: [],
    pages: [],
    transitions: [],
    inputs: [],
    appValues: [],
    placeholders: [],
    fills: [],
    events: [],
  };
  const visit = (part: unknown) => {
    if (!part || typeof part !== 'object') return;
    const { source } = part as { source?: unknown };
    if (typeof source === 'string') READERS[source]?.(part as EntryVar, found);
    Object.values(part).forEach(visit);
  };
  visit(value);
  return found;
}
