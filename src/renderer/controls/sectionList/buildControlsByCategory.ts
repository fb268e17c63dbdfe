import type { ControlRecord } from '@/definition/controlRecords';
import type { Processor } from '@/processor/types';
import { controlIsLegacy } from '@/renderer/control/controlChildrenArrayToComponent';
import { getValueByPathFromUnknown, valueIsRecord, valueIsString } from '@/shell/values';

import { itemEntriesOf, type ItemEntry } from '../flatList/items';
import { shownText } from '../simple/shownText';

import { fuzzySearch } from './fuzzySearch';

export interface Section {
  title: string;
  data: ItemEntry[];
}

interface Grouping {
  categoryField: unknown;
  controls: unknown;
  processor: Processor;
  filterProperty?: string;
  filterEnabled: boolean;
  searchInput: string;
}

/** Whether the item matches the search. Only the data of its first child control counts. */
function isFound({ controls }: ControlRecord, grouping: Grouping) {
  const { processor, filterProperty, filterEnabled, searchInput } = grouping;
  if (!filterEnabled || !filterProperty || !searchInput) return true;
  const child: unknown = controls?.[0];
  const context = controlIsLegacy(child) && processor.root.getControlRunContext(child.id);
  const path = ['itemContext', 'data', ...filterProperty.split('.')];
  const text = shownText(getValueByPathFromUnknown(context, path));
  return fuzzySearch(searchInput.toLowerCase(), text.toLowerCase());
}

/** Returns one section per category, in the order of their first items, and the category names. */
export function buildControlsByCategory(grouping: Grouping): [Section[], string[]] {
  const { categoryField, controls, processor } = grouping;
  const sections = new Map<string, Section>();
  for (const item of valueIsString(categoryField) ? itemEntriesOf(controls) : []) {
    const data = processor.root.getControlRunContext(item.key)?.itemContext?.data;
    const category = valueIsRecord(data) && data[categoryField as string];
    if (!category || !isFound(item.control, grouping)) continue;
    const title = shownText(category);
    const section = sections.get(title) ?? { title, data: [] };
    section.data.push(item);
    sections.set(title, section);
  }
  return [[...sections.values()], [...sections.keys()]];
}
