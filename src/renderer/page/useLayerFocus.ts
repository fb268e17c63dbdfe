import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';

import { announce } from '@/shell/platform/announce';
import { readingPlace, readOnFrom } from '@/shell/platform/readingPlace';

import type { UseLayerFocus, UsePageFocus, UseSheetFocus } from './useLayerFocus.types';

function useAnnouncement(name: string | undefined, isOnTop: boolean) {
  useEffect(() => {
    if (name && isOnTop) announce(name);
  }, [name, isOnTop]);
}

/** Fingers need no focus; who has the page read out hears what has come up over it. */
export const useLayerFocus: UseLayerFocus = ({ name, isOnTop = true }) => {
  useAnnouncement(name, isOnTop);
  return { accessibilityViewIsModal: true };
};

/** Screen readers would begin a page anew at each return to it. */
export const usePageFocus: UsePageFocus = ({ name, isOnTop, isCovered }) => {
  useAnnouncement(name, isOnTop);
  const place = useRef<HostInstance>(undefined);
  const isReachable = isOnTop && !isCovered;
  useEffect(() => {
    if (!isReachable) return undefined;
    if (place.current) readOnFrom(place.current);
    return () => {
      place.current = readingPlace();
    };
  }, [isReachable]);
  return {};
};

export const useSheetFocus: UseSheetFocus = (name) => {
  useAnnouncement(name, true);
  return {};
};
