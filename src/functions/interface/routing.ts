import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectBOPageById } from '@/shell/appState/selectors';
import type { AppStateStore, RouteTransition } from '@/shell/appState/state';
import { textOrJson } from '@/shell/textForms';
import {
  valueIsConstant,
  valueIsOneOfAssertions,
  valueIsRecord,
  valueIsShapeAssertion,
  valueIsString,
  valueIsUndefinedOr,
  type Test,
} from '@/shell/values';

const ENTERING = ['FadeIn', 'SlideTop', 'SlideRight', 'SlideLeft', 'SlideBottom'];
const LEAVING = ['FadeOut', 'SlideTopOut', 'SlideRightOut', 'SlideLeftOut', 'SlideBottomOut'];
const SPEEDS = ['Slow', 'Regular', 'Fast'];

const valueIsOneOfTexts = (texts: string[]) => valueIsOneOfAssertions(texts.map(valueIsConstant));

export const valueIsTransitionType = valueIsOneOfTexts([...ENTERING, ...LEAVING]);
export const valueIsTransitionSpeed = valueIsOneOfTexts(SPEEDS);
export const valueIsPageTransition = valueIsShapeAssertion({
  pageId: valueIsString,
  params: valueIsUndefinedOr(valueIsRecord),
});

interface PageTransition {
  pageId: string;
  params?: Record<string, unknown>;
}

export interface RoutingRequest extends Partial<PageTransition> {
  store: AppStateStore;
  transition: RouteTransition;
}

interface RoutingKind {
  /** Appears in the titles of error alerts. */
  functionName: string;
  execute: (request: RoutingRequest) => void | Promise<void>;
}

/** Validates the inputs that all functions for opening a page share, then calls `execute`. */
export const buildRoutingFunction =
  ({ functionName, execute }: RoutingKind) =>
  ({ entryVars, processor, store }: CallableArgs) => {
    const { pageTransition, transition, transitionSpeed } = entryVars;
    const checks: [problem: string, value: unknown, test: Test][] = [
      ['Invalid page transition', pageTransition, valueIsPageTransition],
      ['Invalid transition', transition, valueIsTransitionType],
      ['Invalid transition speed', transitionSpeed, valueIsTransitionSpeed],
    ];
    const refused = checks.find(([, value, test]) => value !== undefined && !test(value));
    if (refused) {
      alertError(processor, `[${functionName}] ${refused[0]}`, textOrJson(refused[1]));
      return undefined;
    }
    const page = pageTransition as PageTransition | undefined;
    if (page && !appStateSelectBOPageById(page.pageId)(store.getState())) {
      alertError(processor, `[${functionName}] INVALID TARGET PAGE`, page.pageId);
      return undefined;
    }
    return execute({
      store,
      pageId: page?.pageId,
      params: page?.params,
      transition: { type: transition, speed: transitionSpeed } as RouteTransition,
    });
  };
