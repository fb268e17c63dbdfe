import type { RefObject } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type OnDrag = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

export interface DragHandlers {
  onScrollBeginDrag?: OnDrag;
  onScrollEndDrag?: OnDrag;
  onRefresh?: (() => void) | null;
}

/** Gives the handlers that the toolkit's own list has to receive. */
export type UseDragEvents = (list: RefObject<unknown>, handlers: DragHandlers) => DragHandlers;
