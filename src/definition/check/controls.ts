import { controls as ids } from '../controlIds';
import type { ControlEvent, ControlRecord } from '../controlRecords';
import type { BuildOrders } from '../types';

import type { ListInstructions } from './values';

interface Placed {
  control: ControlRecord;
  page: string;
}
export type Controls = Map<string, Placed>;

const names = new Map(
  Object.entries(ids).flatMap(([page, own]) =>
    Object.entries(own).map(([name, id]) => [id, `controls.${page}.${name}`]),
  ),
);
/** Returns the name that flows use for a control, or its id if flows do not use the control. */
export const nameOf = (id: string) => names.get(id) ?? id;

/** Returns the names in `controlIds.ts` that no page uses for a control. */
export const unusedNames = (controls: Controls) =>
  [...names].flatMap(([id, name]) => (controls.has(id) ? [] : [name]));

const childrenOf = (control: ControlRecord): ControlRecord[] => [
  ...((control.controls ?? []).filter((child) => typeof child !== 'string') as ControlRecord[]),
  ...(control.tag === 'page'
    ? [control.topNavigationBar, control.bottomMenuSheet].filter((part) => part !== undefined)
    : []),
];

/** Collects the controls of all pages and of the side menu. Reports ids that occur twice. */
export function collectControls({ pages = {}, menus }: BuildOrders, fault: (line: string) => void) {
  const controls: Controls = new Map();
  const add = (control: ControlRecord, page: string) => {
    const other = controls.get(control.id);
    if (other) fault(`${other.page} and ${page} both have the control ${nameOf(control.id)}`);
    controls.set(control.id, { control, page });
    childrenOf(control).forEach((child) => add(child, page));
  };
  for (const page of Object.values(pages)) add(page, page.id);
  if (menus?.sideMenu) add(menus.sideMenu, 'the side menu');
  return controls;
}

export const eventsOf = (control: ControlRecord): readonly ControlEvent[] => control.events ?? [];

const contains = (root: ControlRecord, id: string): boolean =>
  root.id === id || childrenOf(root).some((child) => contains(child, id));

/** Returns the mistakes because of which a `fillList` step would not show its items. */
export function listFaults(fill: ListInstructions, controls: Controls): string[] {
  const list = controls.get(fill.listControlId);
  if (!list) return [];
  const faults: string[] = [];
  const [root, ...others] = childrenOf(list.control);
  const height = root?.style && 'height' in root.style ? root.style.height : undefined;
  if (list.page !== fill.listPageId)
    faults.push(`\`fillList\` must name the page of the list, ${list.page}`);
  if (!list.control.isDynamicLoadingEnabled) faults.push('the list lacks isDynamicLoadingEnabled');
  if (!root || others.length > 0) faults.push('the list needs exactly one item template');
  if (typeof height !== 'object' || height.unit === '%' || !(Number(height.value) > 0))
    faults.push('the item template needs a height in px, such as { value: 96 }');
  const strangers = Object.keys(fill.modifications).filter((id) => !root || !contains(root, id));
  if (strangers.length > 0)
    faults.push(`not in the item template: ${strangers.map(nameOf).join(', ')}`);
  return faults;
}
