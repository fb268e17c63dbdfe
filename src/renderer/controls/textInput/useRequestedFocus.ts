import { useContext, useEffect, useRef, useState } from 'react';

import type { ControlTextInputHandle } from '@/components/atoms/ControlTextInput';
import type { TextInput } from '@/definition/controlRecords';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { PageIsCoveredContext } from '@/renderer/page/focus';
import { computeTransitionSpeed } from '@/renderer/routing/transitionSpeed';
import { appStateSelectRoutingStackCurrentRouteTransition } from '@/shell/appState/selectors';

/**
 * Focuses the field when a flow has set the control's `focus` flag. Waits for the end of the page
 * transition, which the keyboard would disturb, and until nothing covers the page.
 */
export function useRequestedFocus(control: TextInput) {
  const input = useRef<ControlTextInputHandle>(null);
  const updateControl = useAppStateUpdateControlById();
  const transition = useAppStateSelector(appStateSelectRoutingStackCurrentRouteTransition);
  const [transitionEndsAt] = useState(
    () => Date.now() + (transition ? computeTransitionSpeed(transition.speed) : 0),
  );
  const isCovered = useContext(PageIsCoveredContext);
  useEffect(() => {
    if (!control.focus || isCovered) return undefined;
    const timer = setTimeout(
      () => {
        input.current?.focus();
        updateControl({ control, dataToUpdate: { focus: false } });
      },
      Math.max(0, transitionEndsAt - Date.now()),
    );
    return () => clearTimeout(timer);
  }, [control, isCovered, transitionEndsAt, updateControl]);
  return input;
}
