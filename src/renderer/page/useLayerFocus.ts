import { useEffect } from 'react';

import { announce } from '@/shell/platform/announce';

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

export const usePageFocus: UsePageFocus = ({ name, isOnTop }) => {
  useAnnouncement(name, isOnTop);
  return {};
};

export const useSheetFocus: UseSheetFocus = (name) => {
  useAnnouncement(name, true);
  return {};
};
