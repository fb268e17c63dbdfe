import type { ControlRecord, Page } from '@/definition/controlRecords';
import type { BuildOrders } from '@/definition/types';
import { valueIsArray, valueIsRecord, type UnknownRecord } from '@/shell/values';

import { BucketedControlIndex } from './controlIndex';
import type { AppStateStoreState, ControlIndex, ControlInfo } from './state';

type Changes = Map<string, ControlInfo | undefined>;

const BARS = ['topNavigationBar', 'bottomMenuSheet'] as const;
const CHILD_FIELDS = new Set<string>(['controls', ...BARS]);

const isControl = (value: unknown): value is ControlRecord => valueIsRecord(value) && !!value.id;

export const childrenOf = (control: ControlRecord): ControlRecord[] => {
  const controls: unknown[] = valueIsArray(control.controls) ? control.controls : [];
  const bars = BARS.map((bar) => (control as Partial<Page>)[bar]);
  return [...controls, ...bars].filter(isControl);
};

/**
 * Adds a control and its descendants to `changes`. Skips records that the index already has: they
 * are immutable, so nothing below them has changed either.
 */
function addTree(
  control: ControlRecord,
  parentId: string | undefined,
  index: ControlIndex,
  changes: Changes,
) {
  const known = index.get(control.id);
  if (known?.control === control && known.parentId === parentId) return;
  const itemTemplate = known ? known.itemTemplate : control.controls;
  changes.set(control.id, { ...known, control, parentId, itemTemplate });
  for (const child of childrenOf(control)) addTree(child, control.id, index, changes);
}

export function indexControls({ pages, menus }: BuildOrders) {
  const changes: Changes = new Map();
  for (const control of [...Object.values(pages ?? {}), ...Object.values(menus ?? {})]) {
    if (isControl(control)) addTree(control, undefined, BucketedControlIndex.empty, changes);
  }
  return BucketedControlIndex.empty.with(changes);
}

function collectIds(controls: readonly ControlRecord[], ids = new Set<string>()) {
  for (const control of controls) {
    ids.add(control.id);
    collectIds(childrenOf(control), ids);
  }
  return ids;
}

const templateIds = ({ itemTemplate = [] }: ControlInfo) =>
  collectIds((itemTemplate as unknown[]).filter(isControl));

/**
 * Returns the ids of the descendants that `changed` no longer has, for example after a list was
 * filled again. They stay in the index until the control loses descendants again, because running
 * steps may still refer to them. Controls of the item template always stay: flows may read them at
 * any time.
 */
function replaceDescendants(
  info: ControlInfo,
  changed: ControlRecord,
  index: ControlIndex,
  changes: Changes,
) {
  const kept = new Set(childrenOf(changed));
  const gone = childrenOf(info.control).filter((child) => !kept.has(child));
  if (gone.length === 0) return info.replacedIds;
  const present = new Set([...collectIds([...kept]), ...templateIds(info)]);
  const replacedIds = [...collectIds(gone)].filter((id) => !present.has(id));
  if (replacedIds.length === 0) return info.replacedIds;

  const forget = (id: string) => {
    const old = index.get(id);
    if (!old || present.has(id) || changes.has(id)) return;
    changes.set(id, undefined);
    for (const inner of [...(old.replacedIds ?? []), ...templateIds(old)]) forget(inner);
  };
  info.replacedIds?.forEach(forget);
  return replacedIds;
}

/** Returns a copy of `parent` in which `next` replaces `old`, or undefined if `old` is gone. */
function exchangeChild<T extends ControlRecord>(
  parent: T,
  old: ControlRecord,
  next: ControlRecord,
) {
  const children: unknown[] = valueIsArray(parent.controls) ? parent.controls : [];
  const place = children.indexOf(old);
  if (place >= 0) {
    const controls = [...children];
    controls[place] = next;
    return { ...parent, controls } as T;
  }
  const bar = BARS.find((name) => (parent as Partial<Page>)[name] === old);
  return bar && { ...parent, [bar]: next };
}

function exchangeRoot(buildOrders: BuildOrders, old: ControlRecord, next: ControlRecord) {
  const { pages, menus } = buildOrders;
  if (pages?.[old.id] === old) {
    return { ...buildOrders, pages: { ...pages, [old.id]: next as Page } };
  }
  return menus?.sideMenu === old
    ? { ...buildOrders, menus: { ...menus, sideMenu: next } as BuildOrders['menus'] }
    : buildOrders;
}

/**
 * Puts a changed control into its ancestors. Stops at an ancestor that no longer contains the old
 * record, for example if the control belongs to a replaced list item.
 */
function updateAncestors(
  buildOrders: BuildOrders,
  info: ControlInfo,
  changed: ControlRecord,
  index: ControlIndex,
  changes: Changes,
) {
  let [old, next, parentId] = [info.control, changed, info.parentId];
  while (parentId) {
    const parent = index.get(parentId);
    const renewed = parent && exchangeChild(parent.control, old, next);
    if (!renewed) return buildOrders;
    changes.set(parentId, { ...parent, control: renewed });
    [old, next, parentId] = [parent.control, renewed, parent.parentId];
  }
  return exchangeRoot(buildOrders, old, next);
}

/**
 * All changes to controls go through here. Page trees and index must contain the same records at
 * every level: otherwise a flow that writes a whole parent back would restore old children.
 */
export function updateControl(state: AppStateStoreState, id: string, data: UnknownRecord) {
  const index = state.flattedControls as BucketedControlIndex;
  const info = index.get(id);
  if (!info) return state;
  const stored = info.control as unknown as UnknownRecord;
  const names = Object.keys(data).filter((name) => name !== 'id' && data[name] !== stored[name]);
  if (names.length === 0) return state;

  const changed = { ...info.control, ...data, id } as ControlRecord;
  const changes: Changes = new Map();
  let { replacedIds } = info;
  if (names.some((name) => CHILD_FIELDS.has(name))) {
    replacedIds = replaceDescendants(info, changed, index, changes);
    for (const child of childrenOf(changed)) addTree(child, id, index, changes);
  }
  changes.set(id, { ...info, control: changed, replacedIds });
  const buildOrders = updateAncestors(state.buildOrders, info, changed, index, changes);
  return { ...state, buildOrders, flattedControls: index.with(changes) };
}
