import { useEffect, useRef } from 'react';

import type { ControlTextInputHandle } from '@/components/atoms/ControlTextInput';
import type { TextInput } from '@/definition/controlRecords';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { appStateSelectRoutingStackCurrentRouteTransitionSpeed } from '@/shell/appState/selectors';

/** Flows ask for the focus by a flag. The page has to come to rest first: keyboards push it. */
export function useRequestedFocus(control: TextInput) {
  const input = useRef<ControlTextInputHandle>(null);
  const updateControl = useAppStateUpdateControlById();
  const transitionTime = useAppStateSelector(appStateSelectRoutingStackCurrentRouteTransitionSpeed);
  useEffect(() => {
    if (!control.focus) return undefined;
    const timer = setTimeout(() => {
      input.current?.focus();
      updateControl({ control, dataToUpdate: { focus: false } });
    }, transitionTime ?? 0);
    return () => clearTimeout(timer);
  }, [control, transitionTime, updateControl]);
  return input;
}
