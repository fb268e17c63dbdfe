import type { Control, ControlEvent } from '@/definition/controlRecords';
import type { EntryVar } from '@/definition/types';
import { isolated } from '@/processor/evaluator/outputs';
import type { EvaluateEntryVar, Outputs, Processor } from '@/processor/types';
import { appStateSelectFC } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { shortId } from '@/shell/shortId';

import { failureText } from '../logic/textForms';

import { withProperty } from './modifyControl';

/** A member of the data, as the records that run for its item read it. */
export interface ItemContext {
  id: string;
  data: unknown;
}

/** What the copies of one template control get, item by item. */
export interface ListModification {
  /** By property, or "style|" and a member of the style. */
  props?: Record<string, EntryVar & { executeAfterRender?: boolean }>;
  events?: ControlEvent[];
}

/** Properties to set, by control id. */
export type Values = Map<string, [property: string, value: unknown][]>;

type Evaluation = () => Promise<[controlId: string, property: string, value: unknown]>;

export interface ListItem {
  controls: Control[];
  values: Evaluation[];
  /** Slow ones, for which the item does not wait. */
  lateValues: Evaluation[];
}

export interface ItemSource {
  store: AppStateStore;
  processor: Processor;
  lastFunctionsOutputs: Outputs;
  template?: (Control | string)[];
  modifications?: Record<string, ListModification | undefined>;
}

function evaluation(
  controlId: string,
  property: string,
  evaluate: () => ReturnType<EvaluateEntryVar>,
): Evaluation {
  return async () => {
    try {
      return [controlId, property, await evaluate()];
    } catch (error) {
      // One price that fails must not keep a whole list from showing.
      console.error(`${property} of ${controlId}: ${failureText(error)}`);
      return [controlId, property, undefined];
    }
  };
}

/** A copy of the template whose controls have ids of their own and see the item's data. */
export function copyTemplate(source: ItemSource, itemContext: ItemContext): ListItem {
  const { store, processor, modifications } = source;
  const lastFunctionsOutputs = isolated(source.lastFunctionsOutputs);
  const item: ListItem = { controls: [], values: [], lateValues: [] };
  const itemId = shortId();
  const runContext = { processor, itemContext };
  const controlsById = appStateSelectFC(store.getState());

  const copy = (child: Control | string): Control[] => {
    const known = typeof child === 'string' ? controlsById.get(child)?.control : child;
    const template = known as Control | undefined;
    if (!template) return [];
    const id = `${itemId}_${template.id}`;
    processor.root.setControlRunContext(id, runContext);

    const { props = {}, events = template.events } = modifications?.[template.id] ?? {};
    const context = { controlCallerId: id, lastFunctionsOutputs };
    for (const [name, entryVar] of Object.entries(props)) {
      const list = entryVar.executeAfterRender ? item.lateValues : item.values;
      const evaluate = () => processor.evaluateVarFactory(context)(entryVar);
      list.push(evaluation(id, name.replace('|', '.'), evaluate));
    }
    const controls = template.controls?.flatMap(copy);
    return [{ ...template, id, events, controls } as Control];
  };
  item.controls = (source.template ?? []).flatMap(copy);
  return item;
}

export async function evaluateAll(evaluations: Evaluation[]): Promise<Values> {
  const values: Values = new Map();
  for (const [id, ...value] of await Promise.all(evaluations.map((evaluate) => evaluate()))) {
    values.set(id, [...(values.get(id) ?? []), value]);
  }
  return values;
}

/** The control with the values that it and its children get; itself when there are none. */
export function withValues(control: Control, values: Values): Control {
  const own = values.get(control.id) ?? [];
  const changed = own.reduce((result, [name, value]) => withProperty(result, name, value), control);
  const controls = control.controls?.map((child) =>
    typeof child === 'string' ? child : withValues(child, values),
  );
  const isSame = !controls?.some((child, place) => child !== control.controls?.[place]);
  return isSame ? changed : { ...changed, controls };
}

/** The item with the values that it waits for. */
export async function completeItem(item: ListItem): Promise<ListItem> {
  const values = await evaluateAll(item.values);
  return { ...item, controls: item.controls.map((control) => withValues(control, values)) };
}
