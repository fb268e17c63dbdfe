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

/** The pages of a list are a little higher than the window. */
const PAGE_SHARE = 1.2;

/** A hidden item takes no place: neither in a page of the list nor in a row. */
export function itemEntriesOf(controls: unknown): ItemEntry[] {
  if (!valueIsArray(controls)) return [];
  return controls
    .filter(controlIsLegacy)
    .filter(({ isHidden }) => !isHidden)
    .map((control) => ({ control, key: control.id }));
}

/** The items whose data holds the searched text in the field that the list names. */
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

/** How many items make a page; none without a height, or with one above a page's. */
export function pageSizeOf([first]: unknown[], windowHeight: number) {
  const height = controlIsLegacy(first) && (first.style as { height?: unknown })?.height;
  const value = getNumberFromUnknownOrDefault(valueIsRecord(height) && height.value, 0);
  return value > 0 ? Math.floor((windowHeight / value) * PAGE_SHARE) : 0;
}
