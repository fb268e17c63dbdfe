import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import { isolatedOutputs, writeFunctionOutputToRegistry } from '@/processor/evaluator/outputs';
import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';
import type { Callable, CallableArgs, FunctionsDefinitions, Outputs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

import { alertInDevelopment } from './faults';
import { collectionOf, itemRecordsOf, type ItemRecord } from './itemRecords';

const TIME_LIMIT = 5_000;
const TITLE = 'Error object filter';

type Predicate = (run: {
  lastFunctionsOutputs: Outputs;
  extraFunctionDefinitions: FunctionsDefinitions;
}) => unknown;

/** Returns the elements for which the predicate answers true within the time limit. */
export async function filterByPredicate(args: CallableArgs, source: object, predicate: Predicate) {
  const { functionId, lastFunctionsOutputs, extraFunctionDefinitions, processor } = args;
  let hasReported = false;
  const ask = (item: ItemRecord) =>
    new Promise<boolean>((resolve) => {
      const timer = setTimeout(() => {
        if (!hasReported) alertInDevelopment(processor, TITLE, 'The predicate function timed out!');
        hasReported = true;
        resolve(false);
      }, TIME_LIMIT);
      const answerWith =
        (answer: boolean): Callable =>
        () => {
          clearTimeout(timer);
          resolve(answer);
        };
      predicate({
        lastFunctionsOutputs: writeFunctionOutputToRegistry(
          isolatedOutputs(lastFunctionsOutputs),
          functionId,
          item,
        ),
        extraFunctionDefinitions: Object.assign(Object.create(null), extraFunctionDefinitions, {
          [SPECIAL_CALLBACK_NAMES.TRUE]: answerWith(true),
          [SPECIAL_CALLBACK_NAMES.FALSE]: answerWith(false),
        }),
      });
    });
  const items = itemRecordsOf(source);
  const answers = await Promise.all(items.map(ask));
  return collectionOf(
    items.filter(({ index }) => answers[index]),
    source,
  );
}

/** Returns the entries of a record for which the predicate answers true. */
export async function callableObjectFilter(args: CallableArgs) {
  const { [KEYS.OBJECT]: object, [KEYS.PREDICATE]: predicate } = args.entryVars;
  if (valueIsRecord(object) && typeof predicate === 'function') {
    return filterByPredicate(args, object, predicate as Predicate);
  }
  const reason = valueIsRecord(object)
    ? 'The predicate is not a valid function'
    : 'The object is not valid';
  alertInDevelopment(args.processor, TITLE, reason);
  return {};
}
