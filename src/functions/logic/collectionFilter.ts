import { buildFunctionEvaluator } from '@/processor/evaluator/buildFunctionEvaluator';
import { isolatedOutputs, writeFunctionOutputToRegistry } from '@/processor/evaluator/outputs';
import type { CallableArgs, FunctionsDefinitions } from '@/processor/types';

import { collectionOf, itemRecordsOf } from './itemRecords';

/** Keeps the elements for which `onIteration` returns exactly true, not just a truthy value. */
export const buildCallableCollectionFilter =
  (functionsDefinitions: FunctionsDefinitions) => async (args: CallableArgs) => {
    const { functionId, entryVars, callbacks, callbacksDefinition, executeProcesses } = args;
    const { store, processor, controlCallerId, eventOutputs, lastFunctionsOutputs } = args;
    const { collection } = entryVars;
    if (typeof collection !== 'object' || collection === null) {
      void executeProcesses(undefined, callbacks.onNonIterableCollection);
      return undefined;
    }
    const items = itemRecordsOf(collection);
    const answers = await Promise.allSettled(
      items.map((item) =>
        buildFunctionEvaluator({
          store,
          processor,
          controlCallerId,
          eventOutputs,
          functionsDefinitions,
          functionEntryVar: { process: callbacksDefinition?.onIteration },
          lastFunctionsOutputs: writeFunctionOutputToRegistry(
            isolatedOutputs(lastFunctionsOutputs),
            functionId,
            item,
          ),
        }),
      ),
    );
    const isKept = (answer?: PromiseSettledResult<unknown>) =>
      answer?.status === 'fulfilled' && answer.value === true;
    const kept = collectionOf(
      items.filter(({ index }) => isKept(answers[index])),
      collection,
    );
    void executeProcesses(functionId, callbacks.onDone, kept);
    return kept;
  };
