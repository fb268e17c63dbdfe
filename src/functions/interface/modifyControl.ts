import type { ControlRecord } from '@/definition/controlRecords';
import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectFC } from '@/shell/appState/selectors';
import {
  getValueByPathFromUnknown,
  setObjectPropByPath,
  valueIsRecord,
  valueIsString,
} from '@/shell/values';

import { formatControlPropertyBeforeModify } from './formatControlPropertyBeforeModify';

const PROPERTY_PATH = /^[\da-z-]+(\.[\da-z-]+)*$/i;

/** Returns a copy of the control with `data` at the dotted path `property`. */
export function withProperty<T extends ControlRecord>(
  control: T,
  property: string,
  data: unknown,
): T {
  const change = { value: data, controlToModify: control, propertyToModify: property };
  const value = formatControlPropertyBeforeModify(change);
  const changed = setObjectPropByPath(control, property.split('.'), value);
  if (changed.tag !== 'map' || !valueIsRecord(changed.region)) return changed;
  // Clears `isFromCallback`, so that the map moves to the new region. The flag marks a region that
  // the map has reported itself.
  return { ...changed, region: { ...changed.region, isFromCallback: false } };
}

/** Sets a property of a control. "extraData", which only flows read, is stored separately. */
export function modifyControl({ entryVars, processor, store }: CallableArgs) {
  const { element, property, data } = entryVars;
  const { root } = processor;
  const refuse = () =>
    alertError(processor, 'Modify control error', 'The control to modify was not found');
  if (!valueIsString(element) && (typeof element !== 'object' || element === null)) return refuse();
  if (!valueIsString(property) || !PROPERTY_PATH.test(property)) {
    throw new Error('Your property is not a valid path');
  }
  const id = valueIsString(element) ? element : getValueByPathFromUnknown(element, ['id']);
  if (!valueIsString(id) || (id === '' && !valueIsString(element))) return refuse();

  if (property.includes('extraData')) {
    const path = property.replace('extraData.', '').replace('extraData', '');
    return root.setControlExtraData({ controlId: id, path: path || undefined, data });
  }
  const control = appStateSelectFC(store.getState()).get(id)?.control;
  if (!control) return undefined;
  const dataToUpdate = {
    ...withProperty(control, property, data),
    // A changed control has content to show, so this removes its loading placeholder.
    isDynamicLoadingEnabled: false,
  };
  const payload = { control, dataToUpdate };
  return void store.dispatch({ type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID, payload });
}
