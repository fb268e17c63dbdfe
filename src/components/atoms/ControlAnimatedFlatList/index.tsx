import { useCallback, useEffect, useRef, useState } from 'react';
import {
  FlatList,
  type FlatListProps,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { useDragEvents } from '../ControlScrollView/useDragEvents';

import { usePageReports, type PageSelected } from './usePageReports';

export interface LayoutSize {
  width: number;
  height: number;
}

type PassedOn =
  | ('renderItem' | 'keyExtractor' | 'contentContainerStyle' | 'horizontal' | 'bounces')
  | ('showsHorizontalScrollIndicator' | 'decelerationRate' | 'renderToHardwareTextureAndroid')
  | ('snapToInterval' | 'snapToAlignment');

interface Props<Item> extends Pick<FlatListProps<Item>, PassedOn> {
  data?: Item[];
  initialScrollIndex?: number;
  onScrollEndDrag?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  onSetLayout: (size: LayoutSize) => void;
  onPageSelected?: (event: PageSelected) => void;
}

/** A list of slides: each item is as large as the list itself. */
export function ControlAnimatedFlatList<Item>(props: Props<Item>) {
  const { data = [], horizontal, initialScrollIndex: index = 0, onSetLayout } = props;
  const list = useRef<FlatList<Item>>(null);
  const [size, setSize] = useState<LayoutSize>({ width: 0, height: 0 });
  const pageSize = horizontal ? size.width : size.height;
  const reports = usePageReports({ pageSize, index }, props.onPageSelected);

  const drags = useDragEvents(list, {
    onScrollBeginDrag: reports.begin,
    onScrollEndDrag: (event) => {
      reports.end();
      props.onScrollEndDrag?.(event);
    },
  });

  const isReachable = pageSize > 0 && index >= 0 && index < data.length;
  const lastPageSize = useRef(0);
  useEffect(() => {
    if (!isReachable) return;
    // Animates only changes of the index. After a change of the list's size, jumps to the slide.
    const animated = lastPageSize.current === pageSize && !wantsLessMotion();
    lastPageSize.current = pageSize;
    list.current?.scrollToOffset({ offset: index * pageSize, animated });
  }, [index, isReachable, pageSize]);

  const onLayout = useCallback(
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      const { width, height } = layout;
      setSize((known) =>
        known.width === width && known.height === height ? known : { width, height },
      );
      onSetLayout({ width, height });
    },
    [onSetLayout],
  );

  return (
    <FlatList
      ref={list}
      data={data}
      renderItem={props.renderItem}
      keyExtractor={props.keyExtractor}
      // Renders all slides at once. FlatList only guesses the size of slides that are not rendered,
      // and could scroll to a wrong one.
      initialNumToRender={data.length}
      contentContainerStyle={props.contentContainerStyle}
      horizontal={horizontal}
      showsHorizontalScrollIndicator={props.showsHorizontalScrollIndicator}
      bounces={props.bounces}
      decelerationRate={props.decelerationRate}
      renderToHardwareTextureAndroid={props.renderToHardwareTextureAndroid}
      snapToInterval={props.snapToInterval}
      snapToAlignment={props.snapToAlignment}
      pagingEnabled
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onLayout={onLayout}
      onFocus={reports.focused}
      onScroll={({ nativeEvent: { contentOffset } }) =>
        reports.scrolled(horizontal ? contentOffset.x : contentOffset.y)
      }
      onScrollBeginDrag={drags.onScrollBeginDrag}
      onScrollEndDrag={drags.onScrollEndDrag}
    />
  );
}
