import type { ControlEvent } from '../controlRecords';
import type { EntryVar } from '../types';

/** What a value refers to, at any depth. */
export interface References {
  outputs: string[];
  computed: string[][];
  controls: string[];
  pages: string[];
  fills: ListInstructions[];
  events: ControlEvent[];
}

export interface ListInstructions {
  listControlId: string;
  listPageId: string;
  modifications: Record<string, { events?: ControlEvent[] }>;
}

const READERS: Record<string, (value: EntryVar, found: References) => void> = {
  outVar: ({ subPath }, found) =>
    found.outputs.push((subPath as { functionId: string }).functionId),
  computeFunction: ({ process }, found) => found.computed.push(process as string[]),
  elements: ({ subPath }, found) => found.controls.push(subPath as string),
  pageTransition: ({ subPath }, found) => found.pages.push((subPath as { pageId: string }).pageId),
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
