import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

/** Sets a value of the current page or, inside an app process, one of its inputs. */
export function setPageValue({ entryVars, processor, store }: CallableArgs) {
  const { key, value } = entryVars;
  if (!valueIsString(key) || key === '') {
    alertError(processor, 'Invalid key to setPageValue', textOf(key));
  } else if (processor.ovewritedPageParams) {
    processor.ovewritedPageParams[key] = value;
  } else {
    store.dispatch({
      type: AppStateConstants.ROUTING_DANGEROUSLY_SET_CURRENTPAGE_PARAM,
      payload: { paramKey: key, paramValue: value },
    });
  }
}
