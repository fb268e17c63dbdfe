import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

import type { UseLayerFocus } from './useLayerFocus.types';

/** Fingers need no focus; who has the page read out hears what has come up over it. */
export const useLayerFocus: UseLayerFocus = ({ name }) => {
  useEffect(() => {
    if (name) AccessibilityInfo.announceForAccessibility(name);
  }, [name]);
  return useRef(null);
};
