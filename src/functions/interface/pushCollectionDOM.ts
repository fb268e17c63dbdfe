import type { CallableArgs } from '@/processor/types';
import { appStateSelectFC } from '@/shell/appState/selectors';
import { getNumberFromUnknown } from '@/shell/values';

import {
  EvaluatedListInstructions,
  itemContextsOf,
  startListFill,
  type ListInstructions,
} from './listFill';

function propertiesOf({ listOptions = {}, listStyles }: ListInstructions, entryVars: object) {
  const { isHorizontal, scrollInverted } = entryVars as Record<string, unknown>;
  const { numColumnsEnabled, numColumnsField } = listOptions;
  return {
    isHorizontal: !!isHorizontal,
    inverted: !!scrollInverted,
    filterEnabled: !!listOptions.filterListEnabled,
    filterPlaceholder: listOptions.filterPlaceholder,
    filterProperty: listOptions.filterProperty,
    ...(numColumnsEnabled && { numColumns: getNumberFromUnknown(numColumnsField) }),
    ...(listStyles && { listStyles }),
  };
}

/** Fills a list with one item for each member of its data. */
export function callablePushCollectionDOM(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, store } = args;
  const { listData, listInstructions, listReverse } = entryVars;
  if (!EvaluatedListInstructions(listInstructions)) {
    throw new Error('pushCollectionDOM: the list instructions are not valid');
  }
  const { listControlId } = listInstructions;
  if (!listControlId || !appStateSelectFC(store.getState()).get(listControlId)) {
    throw new Error(`pushCollectionDOM: no control has the id ${listControlId}`);
  }
  const data = typeof listData === 'object' ? listData : {};
  const itemContexts = itemContextsOf(data, listInstructions.listOptions);
  startListFill({
    ...args,
    listInstructions,
    itemContexts: listReverse ? itemContexts.reverse() : itemContexts,
    listProperties: propertiesOf(listInstructions, entryVars),
    onDone: () => void executeProcesses(undefined, callbacks.onDone),
  });
}
