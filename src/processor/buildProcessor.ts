import { appStateSelectFunctionsDefinitions } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

import { evaluateVarFactoryWithProcessor } from './evaluator/evaluator';
import type { Processor } from './types';

type Own = Omit<Processor, 'evaluateVarFactory' | 'copyProcessorWithContext'>;

/** Builds the app's processor. Each app process runs on a copy that has the process's inputs. */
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
