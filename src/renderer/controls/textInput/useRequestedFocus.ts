import { useEffect, useRef, useState } from 'react';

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
  const [restsAt] = useState(() => Date.now() + (transitionTime ?? 0));
  useEffect(() => {
    if (!control.focus) return undefined;
    const timer = setTimeout(
      () => {
        input.current?.focus();
        updateControl({ control, dataToUpdate: { focus: false } });
      },
      Math.max(0, restsAt - Date.now()),
    );
    return () => clearTimeout(timer);
  }, [control, restsAt, updateControl]);
  return input;
}
