import { useContext } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';
import { useAppAtomStyleFromControlStyle } from '@/renderer/style/styleHooks';

/** Runs `onLoad`, and returns what most controls need: components, callbacks, converted style. */
export function useSimpleControl(control: ControlRecord) {
  const { Render } = useContext(defaultRendererContext);
  const callbacks = useControlEvents(control);
  useOnLoad(control, callbacks);
  const style = useAppAtomStyleFromControlStyle()(control.style);
  return { Render, callbacks, style };
}

/** Returns a function that stores the chosen value in the control and then runs `onChange`. */
export function useChosenValue(
  control: ControlRecord,
  { onChange }: ReturnType<typeof useControlEvents>,
) {
  const updateControl = useAppStateUpdateControlById();
  return (value: unknown) => {
    updateControl({ control, dataToUpdate: { value } });
    onChange?.(value);
  };
}
