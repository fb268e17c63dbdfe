import { useRef } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

import { dismissKeyboard } from '@/shell/platform/keyboard';

import { rowScrollbar } from '../ControlScrollView/rowScrollbar';
import { useDragEvents } from '../ControlScrollView/useDragEvents';
import type { AtomStyle } from '../ControlView/viewStyle';

import { useEndInSight } from './useEndInSight';

type PassedOn =
  | ('data' | 'renderItem' | 'horizontal' | 'inverted' | 'numColumns' | 'refreshing')
  | ('onEndReached' | 'onEndReachedThreshold')
  | ('onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag');

type Props<Item> = Pick<FlatListProps<Item>, PassedOn> & {
  style?: AtomStyle;
  onRefresh?: (() => void) | null;
  /** Changes each time the list is filled, also with the same items. */
  fill?: unknown;
};

/** Remounts the list when `numColumns` changes, because FlatList does not support such a change. */
export function ControlFlatList<Item>(props: Props<Item>) {
  const numColumns = props.horizontal ? undefined : props.numColumns;
  return <List key={`columns:${numColumns}`} {...props} numColumns={numColumns} />;
}

/** Renders further rows in small batches, because larger ones would make scrolling stutter. */
const ROWS_AT_ONCE = 2;
const PAUSE = 20;

function List<Item>({ onScrollBeginDrag, onScrollEndDrag, onRefresh, ...props }: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const beginDrag: typeof onScrollBeginDrag = (event) => {
    // otherwise the keyboard would cover part of the list
    if (!props.horizontal) dismissKeyboard();
    onScrollBeginDrag?.(event);
  };
  const drags = useDragEvents(list, { onScrollBeginDrag: beginDrag, onScrollEndDrag, onRefresh });
  const end = useEndInSight(props.onEndReached, props.horizontal, props.fill);
  return (
    <FlatList
      ref={list}
      data={props.data}
      renderItem={props.renderItem}
      horizontal={props.horizontal}
      {...(props.horizontal && rowScrollbar)}
      inverted={props.inverted}
      numColumns={props.numColumns}
      refreshing={props.refreshing}
      style={props.style}
      keyboardShouldPersistTaps="handled"
      maxToRenderPerBatch={ROWS_AT_ONCE}
      updateCellsBatchingPeriod={PAUSE}
      {...end}
      onEndReachedThreshold={props.onEndReachedThreshold}
      onScroll={props.onScroll}
      onScrollBeginDrag={drags.onScrollBeginDrag}
      onScrollEndDrag={drags.onScrollEndDrag}
      onRefresh={drags.onRefresh}
    />
  );
}
