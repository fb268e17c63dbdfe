import type { Control } from '@/definition/controlRecords';
import type { Cancelable, Processor } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectFC } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import {
  jsonStringifyRecursive,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsNumber,
  valueIsObjectOfAssertion,
  valueIsRecord,
  valueIsShapeAssertion,
  valueIsString,
  valueIsUndefinedOr,
} from '@/shell/values';

import {
  completeItem,
  copyTemplate,
  withAnswers,
  type Answer,
  type ItemContext,
  type ItemSource,
  type ListItem,
  type ListModification,
} from './listItem';

export interface ListOptions {
  numColumnsEnabled?: boolean;
  numColumnsField?: number | string;
  orderByEnabled?: boolean;
  orderByField?: unknown;
  filterListEnabled?: boolean;
  filterPlaceholder?: string;
  filterProperty?: string;
}

export interface ListInstructions {
  listControlId?: string | null;
  listPageId?: string | null;
  listOptions?: ListOptions;
  listStyles?: Record<string, unknown>;
  modifications?: Record<string, ListModification | undefined>;
}

const isOptionalId = (value: unknown) => valueIsNullOrUndef(value) || valueIsString(value);
const isOptionalRecord = valueIsUndefinedOr(valueIsRecord);
const isModification = valueIsShapeAssertion({
  props: isOptionalRecord,
  events: valueIsUndefinedOr(valueIsArray),
});

export const EvaluatedListInstructions = valueIsShapeAssertion({
  listControlId: isOptionalId,
  listPageId: isOptionalId,
  listOptions: isOptionalRecord,
  listStyles: isOptionalRecord,
  modifications: valueIsUndefinedOr(valueIsObjectOfAssertion(isModification)),
}) as (value: unknown) => value is ListInstructions;

type Entry = [key: string, value: unknown];

const compareKeys = (a: unknown, b: unknown) => {
  if (valueIsNumber(a) && valueIsNumber(b)) return a - b;
  const [first, second] = [textOf(a).toUpperCase(), textOf(b).toUpperCase()];
  return first < second ? -1 : Number(first > second);
};

/** Returns the entries that are not null or undefined, sorted by `keyOf`. */
export const orderListItems = (data: unknown, keyOf: (entry: Entry) => unknown): Entry[] =>
  Object.entries((data ?? {}) as Record<string, unknown>)
    .filter(([, value]) => !valueIsNullOrUndef(value))
    .map((entry) => ({ entry, key: keyOf(entry) }))
    .sort((a, b) => compareKeys(a.key, b.key))
    .map(({ entry }) => entry);

/** Sorts the items by key, or by the field that the options name. */
export function itemContextsOf(data: unknown, options: ListOptions = {}): ItemContext[] {
  const field = valueIsString(options.orderByField) ? options.orderByField : '';
  const keyOf = ([key, value]: Entry) => {
    if (options.orderByEnabled) return valueIsRecord(value) ? value[field] : undefined;
    return valueIsArray(data) ? Number(key) : key;
  };
  return orderListItems(data, keyOf).map(([id, value]) => ({ id, data: value }));
}

interface ListFill extends Omit<ItemSource, 'template' | 'modifications'> {
  itemContexts: ItemContext[];
  listInstructions: ListInstructions;
  /** Properties of the list itself, written together with its first items. */
  listProperties?: Record<string, unknown>;
  onDone: () => void;
}

interface ListUpdater extends Cancelable {
  makeIteration: () => void;
}

const isSameData = (before: unknown, after: unknown) =>
  before === after || jsonStringifyRecursive(before) === jsonStringifyRecursive(after);

/**
 * Returns a function that takes an element of the new data. If the list already shows an item with
 * the same data, the function returns the id of this item.
 */
function rememberItems(processor: Processor, controls: readonly (Control | string)[]) {
  const items = new Map<string, { itemId?: string; data: unknown }>();
  for (const control of controls) {
    const id = valueIsString(control) ? control : control.id;
    const context = processor.root.getControlRunContext(id);
    // Skips items that another run of an app process has created. If they were reused, their steps
    // could still read the inputs of that run.
    if (!context?.itemContext || context.processor !== processor) continue;
    items.set(context.itemContext.id, { itemId: id.split('_')[0], data: context.itemContext.data });
  }
  return ({ id, data }: ItemContext) => {
    const known = items.get(id);
    return known && isSameData(known.data, data) ? known.itemId : undefined;
  };
}

/**
 * Writes items to the list as they become complete. An item appears once all items before it are
 * complete. Items that are ready together are written together, as each write re-renders the list.
 */
function buildListWriter({ store, itemContexts, listProperties, onDone, ...fill }: ListFill) {
  const listId = fill.listInstructions.listControlId ?? '';
  const readList = () => appStateSelectFC(store.getState()).get(listId)?.control;
  /**
   * The list does not change until this many items are complete. Otherwise, a list that is filled
   * again would first get shorter and scroll back.
   */
  const fewest = Math.min(readList()?.controls?.length ?? 0, itemContexts.length);
  const items: ListItem[] = [];
  let lateAnswers: Answer[] = [];
  /** The first `ready` items are complete. The list already shows the first `shown` of them. */
  let [ready, shown] = [0, 0];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isCancelled = false;
  let isDone = false;

  const write = () => {
    timer = undefined;
    const list = readList();
    if (!list) return;
    const added = items.slice(shown, ready);
    // Reads the current items from the store, because their own steps may have changed them. Some
    // items hide themselves when they load, for example.
    const old = shown === 0 ? [] : ((list.controls ?? []) as Control[]);
    const controls = old.map((control) => withAnswers(control, lateAnswers));
    controls.push(...added.flatMap((item) => item.controls));
    const own = shown === 0 && { ...listProperties, isDynamicLoadingEnabled: false };
    const payload = { control: list, dataToUpdate: { ...own, controls } };
    lateAnswers = [];
    shown = ready;
    store.dispatch({ type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID, payload });

    added.forEach(awaitLateValues);
    if (isDone || shown < itemContexts.length) return;
    isDone = true;
    onDone();
  };
  const writeSoon = () => {
    if (!isCancelled) timer ??= setTimeout(write);
  };

  const awaitLateValues = ({ lateValues }: ListItem) =>
    lateValues.forEach(async (evaluate) => {
      lateAnswers.push(await evaluate());
      writeSoon();
    });

  return {
    writeSoon,
    add: (index: number, item: ListItem) => {
      items[index] = item;
      while (items[ready]) ready += 1;
      if (ready > shown && ready >= fewest) writeSoon();
    },
    cancel: () => {
      isCancelled = true;
      clearTimeout(timer);
    },
  };
}

/** Long lists are built in batches, with pauses of some milliseconds to keep the app responsive. */
const BATCH_SIZE = 20;
const BATCH_PAUSE = 4;

/** Prepares to fill a list. `makeIteration` starts to add the items, and `cancel` stops it. */
export function buildProgresiveUpdater(fill: ListFill): ListUpdater {
  const { store, itemContexts, listInstructions } = fill;
  const writer = buildListWriter(fill);
  let isCancelled = false;

  return {
    cancel: () => {
      isCancelled = true;
      writer.cancel();
    },
    makeIteration: () => {
      const list = appStateSelectFC(store.getState()).get(listInstructions.listControlId ?? '');
      const old = list?.control.controls ?? [];
      const source = {
        ...fill,
        keptIdOf: rememberItems(fill.processor, old),
        template: list?.itemTemplate ?? old,
        modifications: listInstructions.modifications,
      };
      const build = async (index: number, context: ItemContext) =>
        writer.add(index, await completeItem(copyTemplate(source, context)));
      const buildFrom = (first: number) => {
        if (isCancelled) return;
        const next = first + BATCH_SIZE;
        itemContexts.slice(first, next).forEach((context, at) => void build(first + at, context));
        if (next < itemContexts.length) setTimeout(buildFrom, BATCH_PAUSE, next);
      };
      buildFrom(0);
      if (itemContexts.length === 0) writer.writeSoon();
    },
  };
}

/** Starts a fill and cancels the previous one of the same list. */
export function startListFill(fill: ListFill) {
  const { root } = fill.processor;
  const listId = fill.listInstructions.listControlId ?? '';
  root.dropRunContexts();
  root.controlListUpdatersById[listId]?.cancel();
  const updater = buildProgresiveUpdater(fill);
  root.registerListUpdater(listId, updater);
  updater.makeIteration();
}
