import { useCallback, useContext, useLayoutEffect, useMemo, useState } from 'react';

import { LARGEST_TEXT } from '@/components/atoms/ControlText';
import { letterScale } from '@/components/atoms/ControlText/enlarge';
import type { FlatList } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { controlIsLegacy } from '@/renderer/control/controlChildrenArrayToComponent';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { PageIsCoveredContext, useControlPageIsFocused } from '@/renderer/page/focus';
import { valueIsStyleComplexUnitPercentage } from '@/renderer/style/units';
import { reportChange } from '@/shell/taps';
import { valueIsArray } from '@/shell/values';

import { FlatListItemRenderer } from './FlatListItemRenderer';
import { ListSearchInput } from './ListSearchInput';
import { itemEntriesOf, pageSizeOf, searchItems, type ItemEntry } from './items';
import { useDeferUntilOnTop } from './useDeferUntilOnTop';
import { useFlatListItemWrapperStyle } from './useFlatListItemWrapperStyle';
import { useListStyle } from './useListStyle';

const NO_ITEMS: unknown[] = [];
const NOTHING_FOUND = { padding: 16, fontSize: 16, textAlign: 'center' };

/** Width in px that a column needs for prices and single words at the normal font size. */
const NARROWEST_COLUMN = 105;

/** As many columns as the list asks for, or fewer if enlarged text needs more room. */
function useColumns({ numColumns }: FlatList) {
  const { width } = useContext(defaultRendererContext).dimentions.window;
  const scale = Math.min(letterScale(), LARGEST_TEXT);
  const room = scale > 1 ? Math.floor(width / (NARROWEST_COLUMN * scale)) : Infinity;
  return Number.isInteger(numColumns) ? Math.max(1, Math.min(numColumns!, room)) : 1;
}

/** Item widths in % do not work in horizontal lists, whose content has no fixed width. */
const hasUnusableWidth = ({ isHorizontal }: FlatList, [first]: unknown[]) =>
  Boolean(isHorizontal) &&
  controlIsLegacy(first) &&
  valueIsStyleComplexUnitPercentage((first.style as { width?: unknown })?.width);

/** Keeps the same array while only the data inside items changes, so that rows do not re-render. */
function useSteadyItems(items: ItemEntry[]) {
  const keys = items.map(({ key, control }) => `${control.tag} ${key}`).join();
  // eslint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => items, [keys]);
}

/** Returns the items to show: one more page of items each time the shopper gets near the end. */
function useShownItems(list: FlatList, controls: unknown[], searchText: string) {
  const { dimentions, functions } = useContext(defaultRendererContext);
  const { root } = functions.processor;
  const [pageNumber, setPageNumber] = useState(1);
  const all = useMemo(() => itemEntriesOf(controls), [controls]);
  const items = searchItems(all, list, { searchText, root });
  const pageSize = pageSizeOf(controls, dimentions.window.height);
  const columns = useColumns(list);
  const countAt = (page: number) => (pageSize ? Math.min(items.length, page * pageSize + 1) : 0);
  const rowsAt = (page: number) => Math.ceil(countAt(page) / columns);
  const shown = useSteadyItems(items.slice(0, countAt(pageNumber)));

  // React Native calls `onEndReached` again only after the list has grown. Each call therefore adds
  // `step` pages, which make up at least one row. At the end of the list, the page number goes
  // beyond the last page, so that items which a flow adds later show without another call.
  const pagesOf = (count: number) => Math.ceil(count / (pageSize || Infinity));
  const [lastPage, step] = [pagesOf(items.length), pagesOf(columns)];
  const pageAfter = useCallback(
    (page: number) => Math.max(page, Math.min(page, lastPage) + step),
    [lastPage, step],
  );
  const hasMoreRows = rowsAt(pageAfter(pageNumber)) > rowsAt(pageNumber);
  const showMore = useCallback(() => setPageNumber(pageAfter), [pageAfter]);
  return { columns, shown, hasMoreRows, showMore };
}

/** Keeps a double tap on the bin of a row from removing the next row, which moves to its place. */
function useGuardOfMovedRows(rows: number) {
  const isOnTop = useControlPageIsFocused();
  const isCovered = useContext(PageIsCoveredContext);
  const isReachable = isOnTop && !isCovered; // a dialog above the list must not wait for it
  useLayoutEffect(() => {
    if (isReachable) reportChange();
  }, [isReachable, rows]);
}

export function FlatListRenderer({ flatListControl }: { flatListControl: FlatList }) {
  const { Render } = useContext(defaultRendererContext);
  const { View } = Render;
  const callbacks = useControlEvents(flatListControl);
  const [searchText, setSearchText] = useState('');
  const controls = valueIsArray(flatListControl.controls) ? flatListControl.controls : NO_ITEMS;
  useGuardOfMovedRows(controls.length);
  const { columns, shown, hasMoreRows, showMore } = useShownItems(
    flatListControl,
    controls,
    searchText,
  );
  const wrapperStyle = useFlatListItemWrapperStyle(flatListControl, columns);
  const style = useListStyle(flatListControl);

  const onReachEnd = useDeferUntilOnTop(callbacks.onReachEnd);
  const reachEnd = useCallback(
    (...args: unknown[]) => {
      showMore();
      if (!hasMoreRows) onReachEnd(args);
    },
    [hasMoreRows, showMore, onReachEnd],
  );
  const renderItem = useCallback(
    ({ item }: { item: ItemEntry }) => (
      <FlatListItemRenderer
        control={item.control}
        flatListItemContainer={wrapperStyle}
        View={View}
      />
    ),
    [wrapperStyle, View],
  );

  if (hasUnusableWidth(flatListControl, controls)) {
    return (
      <View style={style}>
        <View style={{ backgroundColor: 'white' }}>
          <Render.Text>Horizontal list do not allow dimensions in percentages</Render.Text>
        </View>
      </View>
    );
  }
  return (
    <View style={style}>
      {flatListControl.filterEnabled && (
        <ListSearchInput list={flatListControl} text={searchText} onChangeText={setSearchText} />
      )}
      {searchText !== '' && shown.length === 0 && (
        <Render.Text style={NOTHING_FOUND}>Sin resultados</Render.Text>
      )}
      <Render.FlatList
        refreshing={false}
        horizontal={Boolean(flatListControl.isHorizontal)}
        data={shown}
        fill={controls}
        renderItem={renderItem}
        inverted={Boolean(flatListControl.inverted)}
        numColumns={columns > 1 ? columns : undefined}
        onRefresh={callbacks.onRefresh}
        onScroll={callbacks.onScroll}
        onScrollBeginDrag={callbacks.onScrollBeginDrag}
        onScrollEndDrag={callbacks.onScrollEndDrag}
        onEndReachedThreshold={1}
        onEndReached={reachEnd}
      />
    </View>
  );
}
