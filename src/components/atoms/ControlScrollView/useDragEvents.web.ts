import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { listenDrag } from './listenDrag';
import type { UseDragEvents } from './useDragEvents.types';

/** A flick with the finger is measured slower in a browser than phones report it. */
const VELOCITY_SCALE = 3;
const PULL_TO_REFRESH = 80;
const NOTHING = {};

const dragEvent = (node: HTMLElement, x = 0, y = 0) => {
  const contentOffset = { x: node.scrollLeft, y: node.scrollTop };
  const velocity = { x: x * VELOCITY_SCALE, y: y * VELOCITY_SCALE };
  return { nativeEvent: { contentOffset, velocity } } as NativeSyntheticEvent<NativeScrollEvent>;
};

/** The browser's lists know no drags and no pulling down to refresh: both are made from touches. */
export const useDragEvents: UseDragEvents = (list, handlers) => {
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });
  const { onScrollBeginDrag, onScrollEndDrag, onRefresh } = handlers;
  const isUsed = Boolean(onScrollBeginDrag || onScrollEndDrag || onRefresh);
  const canRefresh = Boolean(onRefresh);
  useEffect(() => {
    const scroller = list.current as { getScrollableNode(): HTMLElement | null } | null;
    const node = scroller?.getScrollableNode();
    if (!node || !isUsed) return undefined;
    // Else the browser itself reloads the whole app.
    if (canRefresh) node.style.overscrollBehavior = 'contain';
    return listenDrag(node, {
      begin: () => latest.current.onScrollBeginDrag?.(dragEvent(node)),
      end: ({ velocityX, velocityY, pulledDown }) => {
        latest.current.onScrollEndDrag?.(dragEvent(node, velocityX, velocityY));
        if (pulledDown > PULL_TO_REFRESH) latest.current.onRefresh?.();
      },
    });
  }, [list, isUsed, canRefresh]);
  return NOTHING;
};
