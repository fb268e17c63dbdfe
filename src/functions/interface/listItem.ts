import type { Control, ControlEvent } from '@/definition/controlRecords';
import type { EntryVar } from '@/definition/types';
import { isolatedOutputs } from '@/processor/evaluator/outputs';
import type { EvaluateEntryVar, Outputs, Processor } from '@/processor/types';
import { appStateSelectFC } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { delay } from '@/shell/async';
import { shortId } from '@/shell/shortId';
import { failureText } from '@/shell/textForms';

import { withProperty } from './modifyControl';

/** The element of the list's data that one list item shows. Steps in the item can read it. */
export interface ItemContext {
  id: string;
  data: unknown;
}

/** Overrides for one control of the item template, applied to each item. */
export interface ListModification {
  /** Keys are property names, or "style|" with the name of a style property. */
  props?: Record<string, EntryVar & { executeAfterRender?: boolean }>;
  events?: ControlEvent[];
}

/** An evaluated value, with the control and the property that it is for. */
export type Answer = [controlId: string, property: string, value: unknown];

type Evaluation = () => Promise<Answer>;

/** How many milliseconds an item waits for slow values before it is shown without them. */
const LONGEST_WAIT = 1_000;

export interface ListItem {
  controls: Control[];
  values: Evaluation[];
  /** Values that are filled in after the item is shown. */
  lateValues: Evaluation[];
}

export interface ItemSource {
  /** Returns the id of the item that the list already shows for this data, if any. */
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
      // Only logs the error: one missing price must not stop the whole list from being shown.
      console.error(`${property} of ${controlId}: ${failureText(error)}`);
      return [controlId, property, undefined];
    }
  };
}

const hasOnLoad = (events?: ControlEvent[]) => events?.some(({ type }) => type === 'onLoad');

/**
 * Copies the template for one item. If the list already shows the same data, the copies keep their
 * ids, so that React does not remount them. Controls with an `onLoad` event get new ids and load
 * again, because what they load may depend on more than the item's data.
 */
export function copyTemplate(source: ItemSource, itemContext: ItemContext): ListItem {
  const { store, processor, modifications } = source;
  const lastFunctionsOutputs = isolatedOutputs(source.lastFunctionsOutputs);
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
    const id = `${keptId && hasOnLoad(events) ? shortId() : itemId}_${template.id}`;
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

/** Applies the answers to the control and its children. Returns the same object if none applies. */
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
 * Evaluates the values of an item. Those that take longer than `LONGEST_WAIT` become late values,
 * so that one missing price does not hold back all products after it.
 */
export async function completeItem(item: ListItem): Promise<ListItem> {
  const timeout = delay(LONGEST_WAIT);
  const answers = item.values.map((evaluate) => evaluate());
  const known = await Promise.all(answers.map((answer) => Promise.race([answer, timeout])));
  const late = answers.filter((_, place) => !known[place]).map((answer) => () => answer);
  const values = known.filter((answer) => !!answer);
  return {
    ...item,
    controls: item.controls.map((control) => withAnswers(control, values)),
    lateValues: [...item.lateValues, ...late],
  };
}
