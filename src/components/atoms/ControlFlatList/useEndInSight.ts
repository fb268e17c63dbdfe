import { useEffect, useEffectEvent, useRef } from 'react';
import type { FlatListProps, LayoutChangeEvent } from 'react-native';

/**
 * Milliseconds without a change of size after which `useEndInSight` checks whether the list is too
 * short to scroll. An earlier check could be wrong, because FlatList renders its rows in batches.
 */
const REST = 100;

/**
 * Calls `onEndReached` for a list that is too short to scroll. FlatList itself only looks for the
 * end after layout and scroll events, and a short list may get none after rendering its last rows.
 * Does nothing for nested lists, because they report no content size.
 *
 * `fill` changes each time the list is filled. The list then reports its end again, even if it has
 * the same length as before: a repeated search would otherwise never load its second page.
 */
export function useEndInSight(
  onEndReached: FlatListProps<unknown>['onEndReached'],
  horizontal?: boolean | null,
  fill?: unknown,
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
  const noteFill = useEffectEvent(() => note({ isTold: false }));
  useEffect(() => noteFill(), [fill]);
  return {
    onEndReached: tell,
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      note({ visible: horizontal ? layout.width : layout.height }),
    // Allows another call of `onEndReached` once the list's length has changed. A change of the
    // other dimension alone, for example when the phone is rotated, does not count.
    onContentSizeChange: (width: number, height: number) => {
      const content = horizontal ? width : height;
      if (content !== list.current.content) note({ content, isTold: false });
    },
  };
}
