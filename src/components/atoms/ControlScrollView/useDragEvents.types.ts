import type { RefObject } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

type OnDrag = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

export interface DragHandlers {
  onScrollBeginDrag?: OnDrag;
  onScrollEndDrag?: OnDrag;
  onRefresh?: (() => void) | null;
}

/** Returns the handlers that the caller must pass on to the list. */
export type UseDragEvents = (list: RefObject<unknown>, handlers: DragHandlers) => DragHandlers;
