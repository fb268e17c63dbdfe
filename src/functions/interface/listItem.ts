import type { Control, ControlEvent } from '@/definition/controlRecords';
import type { EntryVar } from '@/definition/types';
import { isolated } from '@/processor/evaluator/outputs';
import type { EvaluateEntryVar, Outputs, Processor } from '@/processor/types';
import { appStateSelectFC } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { delay } from '@/shell/async';
import { shortId } from '@/shell/shortId';
import { failureText } from '@/shell/textForms';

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

/** A value that has become known, and where it belongs. */
export type Answer = [controlId: string, property: string, value: unknown];

type Evaluation = () => Promise<Answer>;

/** How long an item waits for values that a service has still to answer. */
const PATIENCE = 1_000;

export interface ListItem {
  controls: Control[];
  values: Evaluation[];
  /** Slow ones, for which the item does not wait. */
  lateValues: Evaluation[];
}

export interface ItemSource {
  /** The id that this data's item has in the list, when it stands there already. */
  keptIdOf?: (context: ItemContext) => string | undefined;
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

const loadsItself = (events?: ControlEvent[]) => events?.some(({ type }) => type === 'onLoad');

/**
 * A copy of the template whose controls have ids of their own and see the item's data. Where the
 * item stands already, its controls keep their ids, and with them what is drawn; but what a control
 * loads by itself may depend on more than the data, so that one is drawn anew.
 */
export function copyTemplate(source: ItemSource, itemContext: ItemContext): ListItem {
  const { store, processor, modifications } = source;
  const lastFunctionsOutputs = isolated(source.lastFunctionsOutputs);
  const item: ListItem = { controls: [], values: [], lateValues: [] };
  const keptId = source.keptIdOf?.(itemContext);
  const itemId = keptId ?? shortId();
  const runContext = { processor, itemContext };
  const controlsById = appStateSelectFC(store.getState());

  const copy = (child: Control | string): Control[] => {
    const known = typeof child === 'string' ? controlsById.get(child)?.control : child;
    const template = known as Control | undefined;
    if (!template) return [];
    const { props = {}, events = template.events } = modifications?.[template.id] ?? {};
    const id = `${keptId && loadsItself(events) ? shortId() : itemId}_${template.id}`;
    processor.root.setControlRunContext(id, runContext);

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

/** The control with the answers for it and its children; itself when there are none. */
export function withAnswers(control: Control, answers: readonly Answer[]): Control {
  if (answers.length === 0) return control;
  const changed = answers
    .filter(([id]) => id === control.id)
    .reduce((result, [, name, value]) => withProperty(result, name, value), control);
  const controls = control.controls?.map((child) =>
    typeof child === 'string' ? child : withAnswers(child, answers),
  );
  const isSame = !controls?.some((child, place) => child !== control.controls?.[place]);
  return isSame ? changed : { ...changed, controls };
}

/**
 * The item with its values. Those that a service has still to answer after a while become late
 * ones: one price that never comes must not keep all products behind it from showing.
 */
export async function completeItem(item: ListItem): Promise<ListItem> {
  const patience = delay(PATIENCE);
  const answers = item.values.map((evaluate) => evaluate());
  const known = await Promise.all(answers.map((answer) => Promise.race([answer, patience])));
  const late = answers.filter((_, place) => !known[place]).map((answer) => () => answer);
  const values = known.filter((answer) => !!answer);
  return {
    ...item,
    controls: item.controls.map((control) => withAnswers(control, values)),
    lateValues: [...item.lateValues, ...late],
  };
}
