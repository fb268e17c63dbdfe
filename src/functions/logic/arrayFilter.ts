import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsArray } from '@/shell/values';

import { alertInDevelopment } from './faults';
import { filterByPredicate } from './objectFilter';

/** Returns the elements of a list for which the predicate answers true. */
export async function callableArrayFilter(args: CallableArgs) {
  const { [KEYS.ARRAY]: list, [KEYS.FILTER_PREDICATE]: predicate } = args.entryVars;
  if (valueIsArray(list) && typeof predicate === 'function') {
    return filterByPredicate(args, list, predicate as Parameters<typeof filterByPredicate>[2]);
  }
  const reason = valueIsArray(list)
    ? 'The predicate is not a valid function'
    : 'The list is not valid';
  alertInDevelopment(args.processor, 'Error array filter', reason);
  return [];
}
