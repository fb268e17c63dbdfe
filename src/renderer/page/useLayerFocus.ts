import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

import { announce } from '@/shell/platform/announce';
import { focusScreenReader, screenReaderPosition } from '@/shell/platform/screenReader';
import { useNewLayer } from '@/shell/taps';

import type { UseLayerFocus, UsePageFocus, UseSheetFocus } from './useLayerFocus.types';

function useAnnouncement(name: string | undefined, isOnTop: boolean) {
  useEffect(() => {
    if (name && isOnTop) announce(name);
  }, [name, isOnTop]);
}

/** Phones have no keyboard focus to move: only screen readers must know about the layer. */
export const useLayerFocus: UseLayerFocus = ({ name, isOnTop = true }) => {
  useNewLayer(isOnTop, name);
  useAnnouncement(name, isOnTop);
  return { accessibilityViewIsModal: true };
};

/** After a return to the page, screen readers continue where they were instead of at the top. */
export const usePageFocus: UsePageFocus = ({ name, isOnTop, isCovered }) => {
  useAnnouncement(name, isOnTop);
  const place = useRef<HostInstance>(undefined);
  const isReachable = isOnTop && !isCovered;
  useNewLayer(isReachable);
  useEffect(() => {
    if (!isReachable) return undefined;
    if (place.current) focusScreenReader(place.current);
    return () => {
      place.current = screenReaderPosition();
    };
  }, [isReachable]);
  return {};
};

export const useSheetFocus: UseSheetFocus = (name) => {
  useNewLayer();
  useAnnouncement(name, true);
  return {};
};
