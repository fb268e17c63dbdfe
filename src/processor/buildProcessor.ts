import { appStateSelectFunctionsDefinitions } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

import { evaluateVarFactoryWithProcessor } from './evaluator/evaluator';
import type { Processor } from './types';

type Own = Omit<Processor, 'evaluateVarFactory' | 'copyProcessorWithContext'>;

/** A processor that reads the values of its store; each app process gets a copy with its own inputs. */
export function buildProcessor(store: AppStateStore, own: Own): Processor {
  const withEvaluator = (processor: Omit<Processor, 'evaluateVarFactory'>): Processor => ({
    ...processor,
    evaluateVarFactory: evaluateVarFactoryWithProcessor({
      store,
      rootProcessor: own.root,
      processor,
      functionsDefinitions: appStateSelectFunctionsDefinitions(store.getState()),
    }),
  });
  const base = {
    ...own,
    copyProcessorWithContext: (ovewritedPageParams: Record<string, unknown>) =>
      withEvaluator({ ...base, ovewritedPageParams }),
  };
  return withEvaluator(base);
}
