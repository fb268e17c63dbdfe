import { useEffect, useRef } from 'react';
import type { FlatListProps, LayoutChangeEvent } from 'react-native';

/** Milliseconds until the last rows are rendered, or at least have their space reserved. */
const REST = 100;

/**
 * Reports the end of a list that is too short to scroll. FlatList misses it if the last rows only
 * count as rendered after their layout, because it then checks again only on scroll. Nested lists
 * report no content size and are left to FlatList.
 */
export function useEndInSight(
  onEndReached: FlatListProps<unknown>['onEndReached'],
  horizontal?: boolean | null,
) {
  const list = useRef({ visible: 0, content: 0, isTold: false });
  const tell = (end: { distanceFromEnd: number }) => {
    list.current.isTold = true;
    onEndReached?.(end);
  };
  const look = useRef(() => {});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    look.current = () => {
      const { visible, content, isTold } = list.current;
      if (!isTold && content > 0 && content <= visible) tell({ distanceFromEnd: 0 });
    };
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const note = (known: Partial<typeof list.current>) => {
    Object.assign(list.current, known);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => look.current(), REST);
  };
  return {
    onEndReached: tell,
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      note({ visible: horizontal ? layout.width : layout.height }),
    // also called if only the other dimension has changed, as on rotation: that is not a new end
    onContentSizeChange: (width: number, height: number) => {
      const content = horizontal ? width : height;
      if (content !== list.current.content) note({ content, isTold: false });
    },
  };
}
