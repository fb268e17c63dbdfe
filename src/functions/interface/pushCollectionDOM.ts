import type { FlatList } from '@/definition/controlRecords';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectFC } from '@/shell/appState/selectors';
import { getNumberFromUnknown } from '@/shell/values';

import {
  EvaluatedListInstructions,
  itemContextsOf,
  startListFill,
  type ListInstructions,
  type ListOptions,
} from './listFill';

/**
 * `ownColumns` holds the list's original number of columns. It is restored when the list is filled
 * again without a number of columns.
 */
type FilledList = FlatList & { ownColumns?: { numColumns?: number } };

function columnsOf(list: FilledList, { numColumnsEnabled, numColumnsField }: ListOptions) {
  const ownColumns = list.ownColumns ?? { numColumns: list.numColumns };
  if (!numColumnsEnabled) return ownColumns;
  return { ownColumns, numColumns: getNumberFromUnknown(numColumnsField) };
}

function propertiesOf({ listOptions = {}, listStyles }: ListInstructions, entryVars: object) {
  const { isHorizontal, scrollInverted } = entryVars as Record<string, unknown>;
  return {
    isHorizontal: !!isHorizontal,
    inverted: !!scrollInverted,
    filterEnabled: !!listOptions.filterListEnabled,
    filterPlaceholder: listOptions.filterPlaceholder,
    filterProperty: listOptions.filterProperty,
    ...(listStyles && { listStyles }),
  };
}

/** Fills a list with one item for each element of `listData`. */
export function callablePushCollectionDOM(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, store } = args;
  const { listData, listInstructions, listReverse } = entryVars;
  if (!EvaluatedListInstructions(listInstructions)) {
    throw new Error('pushCollectionDOM: the list instructions are not valid');
  }
  const { listControlId } = listInstructions;
  const list = appStateSelectFC(store.getState()).get(listControlId ?? '')?.control;
  if (!list) {
    throw new Error(`pushCollectionDOM: no control has the id ${listControlId}`);
  }
  const data = typeof listData === 'object' ? listData : {};
  const itemContexts = itemContextsOf(data, listInstructions.listOptions);
  startListFill({
    ...args,
    listInstructions,
    itemContexts: listReverse ? itemContexts.reverse() : itemContexts,
    listProperties: {
      ...propertiesOf(listInstructions, entryVars),
      ...columnsOf(list as FilledList, listInstructions.listOptions ?? {}),
    },
    onDone: () => void executeProcesses(undefined, callbacks.onDone),
  });
}
