import { useEffect, useRef } from 'react';
import type { FlatListProps, LayoutChangeEvent } from 'react-native';

/** By then the last rows are drawn, or have their room. */
const REST = 100;

/**
 * The toolkit looks for the end when rows get their room. The last of them may not count as drawn by
 * then, and later it looks only when the list is scrolled. One that its rows do not fill cannot be.
 * Lists inside a list have no room of their own, and are left to the toolkit.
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
    // also told when only the other side has changed, as on a turned phone: that is no new end
    onContentSizeChange: (width: number, height: number) => {
      const content = horizontal ? width : height;
      if (content !== list.current.content) note({ content, isTold: false });
    },
  };
}
