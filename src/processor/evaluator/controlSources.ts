import type { EntryVar } from '@/definition/types';
import { textOf } from '@/shell/textForms';
import { valueIsNumber, valueIsString } from '@/shell/values';

import { elementsInstruction } from './elementsInstruction';
import { valueAtPath, type Evaluation } from './evaluation';
import { whenResolved } from './promises';

interface ElementsEntryVar {
  subPath?: string | { controlId?: string; subAtribute?: string | EntryVar };
  property?: string;
}

function controlsOf({ store }: Evaluation) {
  const { flattedControls } = store.getState();
  if (!flattedControls) throw new Error('No flatted controls on processor');
  return flattedControls;
}

/** Reads a control's `extraData`: values that steps store for later steps. They are not drawn. */
function extraData(controlId: string, subAtribute: unknown, run: Evaluation) {
  const at = (path: unknown) => {
    const isPath = path !== '' && (valueIsString(path) || valueIsNumber(path));
    const key = isPath ? `${controlId}.${textOf(path)}` : controlId;
    return valueAtPath(run.root.controlsExtraData, key);
  };
  const isEntryVar = typeof subAtribute === 'object' && subAtribute !== null;
  return isEntryVar ? whenResolved(run.evaluate(subAtribute as EntryVar), at) : at(subAtribute);
}

export function elements({ subPath, property }: ElementsEntryVar, run: Evaluation) {
  const flattedControls = controlsOf(run);
  const place = valueIsString(subPath) ? { controlId: subPath } : subPath;
  if (!place?.controlId) throw new Error('Invalid controlId');
  return property?.includes('extraData')
    ? extraData(place.controlId, place.subAtribute, run)
    : elementsInstruction({ flattedControls, controlId: place.controlId, propName: property });
}

export function selfElement({ property }: { property?: string }, run: Evaluation) {
  const flattedControls = controlsOf(run);
  if (!run.controlCallerId) throw new Error('No control caller id');
  return elementsInstruction({
    flattedControls,
    controlId: run.controlCallerId,
    propName: property,
  });
}

export function currentPage(_entryVar: unknown, run: Evaluation) {
  const flattedControls = controlsOf(run);
  const pageId = run.store.getState().routing.stack.at(-1)?.pageId;
  return pageId && elementsInstruction({ flattedControls, controlId: pageId });
}
