import type { ControlRecord, FlatList } from '@/definition/controlRecords';
import type { RootProcessor } from '@/processor/types';
import { controlIsLegacy } from '@/renderer/control/controlChildrenArrayToComponent';
import { valueIsArray, valueIsRecord, getNumberFromUnknownOrDefault } from '@/shell/values';

import { shownText } from '../simple/shownText';

import { isMatched } from './isMatched';

export interface ItemEntry {
  control: ControlRecord;
  key: string;
}

/** Lists show their items page by page. Each page is this many times as high as the window. */
const PAGE_SHARE = 1.2;

/** Leaves out hidden items, so that they do not count towards a page or a row. */
export function itemEntriesOf(controls: unknown): ItemEntry[] {
  if (!valueIsArray(controls)) return [];
  return controls
    .filter(controlIsLegacy)
    .filter(({ isHidden }) => !isHidden)
    .map((control) => ({ control, key: control.id }));
}

/** Returns the items whose data contains the search text in the property `filterProperty`. */
export function searchItems(
  items: ItemEntry[],
  { filterEnabled, filterProperty }: FlatList,
  { searchText, root }: { searchText: string; root: RootProcessor },
) {
  if (!filterEnabled || !filterProperty || !searchText) return items;
  return items.filter(({ key }) => {
    const data = root.getControlRunContext(key)?.itemContext?.data;
    const value = valueIsRecord(data) ? data[filterProperty] : undefined;
    return isMatched(searchText, shownText(value));
  });
}

/** Returns how many items make up a page: 0 if they have no height or are higher than a page. */
export function pageSizeOf([first]: unknown[], windowHeight: number) {
  const height = controlIsLegacy(first) && (first.style as { height?: unknown })?.height;
  const value = getNumberFromUnknownOrDefault(valueIsRecord(height) && height.value, 0);
  return value > 0 ? Math.floor((windowHeight / value) * PAGE_SHARE) : 0;
}
