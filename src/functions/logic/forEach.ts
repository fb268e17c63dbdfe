import type { BuildOrders, FunctionIds } from '@/definition/types';
import { buildFunctionEvaluator } from '@/processor/evaluator/buildFunctionEvaluator';
import {
  isolatedOutputs,
  pinnedOutputs,
  writeFunctionOutputToRegistry,
} from '@/processor/evaluator/outputs';
import { executeProcessesFactory } from '@/processor/executor/executeProcessesFactory';
import type { CallableArgs, FunctionsDefinitions, Outputs } from '@/processor/types';
import { failureText } from '@/shell/textForms';

import { itemRecordsOf, type ItemRecord } from './itemRecords';

/** Whether the steps or their callbacks contain `onComputeCallback`, which returns a result. */
function canReturnValue(list: FunctionIds | undefined, functions: BuildOrders['functions']) {
  const reached = new Set(list);
  // The loop also visits the ids that are added to the set while it runs.
  for (const id of reached) {
    const record = functions?.[id];
    if (record?.executionStatus === 'disabled') continue;
    if (record?.function === 'onComputeCallback') return true;
    Object.values(record?.callback ?? {}).forEach((ids) =>
      ids.forEach((next) => reached.add(next)),
    );
  }
  return false;
}

function buildIteration(args: CallableArgs, functionsDefinitions: FunctionsDefinitions) {
  const { store, functionId, callbacks, callbacksDefinition } = args;
  const process = callbacksDefinition?.onIteration;
  const returnsValue = canReturnValue(process, store.getState().buildOrders.functions);
  return (item: ItemRecord, lastFunctionsOutputs: Outputs) =>
    new Promise<unknown>((resolve, reject) => {
      const run = { ...args, lastFunctionsOutputs, onFailedStep: reject };
      const iteration = returnsValue
        ? buildFunctionEvaluator({ ...run, functionEntryVar: { process }, functionsDefinitions })
        : executeProcessesFactory(run)(functionId, callbacks.onIteration, item);
      void iteration.then(resolve);
    });
}

/**
 * Runs `onIteration` for each element and passes the results to `onDone`, or the first error to
 * `onError`. The next step waits until then, so that it can read a finished sum, for example.
 */
export const forEachBuilder =
  (functionsDefinitions: FunctionsDefinitions) => async (args: CallableArgs) => {
    const { functionId, entryVars, callbacks, executeProcesses, lastFunctionsOutputs } = args;
    const { collection, sync } = entryVars;
    if (typeof collection !== 'object' || collection === null) {
      void executeProcesses(undefined, callbacks.onNonIterableCollection);
      return;
    }
    const items = itemRecordsOf(collection);
    try {
      const iterate = buildIteration(args, functionsDefinitions);
      const results: unknown[] = [];
      if (sync === 'sync') {
        for (const item of items) {
          results.push(await iterate(item, pinnedOutputs(lastFunctionsOutputs, functionId, item)));
        }
      } else {
        const iterations = items.map((item) =>
          iterate(
            item,
            writeFunctionOutputToRegistry(isolatedOutputs(lastFunctionsOutputs), functionId, item),
          ),
        );
        results.push(...(await Promise.all(iterations)));
      }
      void executeProcesses(functionId, callbacks.onDone, results);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
    }
  };
