import type { ControlIndex } from '@/shell/appState/state';

import { valueAtPath } from './evaluation';

const ON_OR_OFF = ['switch', 'checkbox'];

interface ControlRequest {
  flattedControls: ControlIndex;
  controlId: string;
  propName?: string | null;
}

/** A control's current record, or one of its properties. An empty field gives undefined, not "". */
export function elementsInstruction({ flattedControls, controlId, propName }: ControlRequest) {
  const entry = flattedControls.get(controlId);
  if (!entry) return undefined;
  if (!entry.control) throw new Error(`The control with id ${controlId} was not found`);
  if (!propName) return entry.control;
  const otherwise = ON_OR_OFF.includes(entry.control.tag) ? false : undefined;
  return valueAtPath(entry.control, propName) || otherwise;
}
