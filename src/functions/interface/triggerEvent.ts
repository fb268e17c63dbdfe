import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectFC } from '@/shell/appState/selectors';
import { setObjectPropByPath, valueIsRecord, valueIsString } from '@/shell/values';

/** Makes a control behave as if an event such as "onPress" had happened. */
export function callableTriggerEvent(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, store } = args;
  const { control: target, eventName } = entryVars;
  const refuse = (reason: string) => void executeProcesses(functionId, callbacks.error, reason);
  const notFound = 'The control to execute trigger event was not found.';
  if (!valueIsString(target) && !valueIsRecord(target)) return refuse(notFound);
  if (!valueIsString(eventName)) return refuse('Event name must be a string and is required.');
  const id = valueIsString(target) ? target : target.id;
  if (!valueIsString(id)) return refuse(notFound);

  const control = appStateSelectFC(store.getState()).get(id)?.control;
  if (control) {
    const dataToUpdate = setObjectPropByPath(control, ['triggeredEvent'], eventName);
    const payload = { control, dataToUpdate };
    store.dispatch({ type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID, payload });
  }
  return void executeProcesses(undefined, callbacks.success);
}
