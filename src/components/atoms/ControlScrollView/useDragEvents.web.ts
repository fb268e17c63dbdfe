import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { listenDrag } from './listenDrag';
import type { UseDragEvents } from './useDragEvents.types';

/** Scales up velocities, because browsers measure lower ones than phones for the same flick. */
const VELOCITY_SCALE = 3;
const PULL_TO_REFRESH = 80;
const NOTHING = {};

const dragEvent = (node: HTMLElement, x = 0, y = 0) => {
  const contentOffset = { x: node.scrollLeft, y: node.scrollTop };
  const velocity = { x: x * VELOCITY_SCALE, y: y * VELOCITY_SCALE };
  return { nativeEvent: { contentOffset, velocity } } as NativeSyntheticEvent<NativeScrollEvent>;
};

/** Adds drag events and pull-to-refresh, which React Native for Web lacks. */
export const useDragEvents: UseDragEvents = (list, handlers) => {
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });
  const canRefresh = Boolean(handlers.onRefresh);
  useEffect(() => {
    const scroller = list.current as { getScrollableNode(): HTMLElement | null } | null;
    const node = scroller?.getScrollableNode();
    if (!node) return undefined;
    // Turns off the browser's own pull-to-refresh, which would reload the whole app.
    if (canRefresh) node.style.overscrollBehavior = 'contain';
    return listenDrag(node, {
      begin: () => latest.current.onScrollBeginDrag?.(dragEvent(node)),
      end: ({ velocityX, velocityY, pulledDown }) => {
        latest.current.onScrollEndDrag?.(dragEvent(node, velocityX, velocityY));
        if (pulledDown > PULL_TO_REFRESH) latest.current.onRefresh?.();
      },
    });
  }, [list, canRefresh]);
  return NOTHING;
};
