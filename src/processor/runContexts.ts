import type { RootProcessor } from './types';

type RunContexts = Pick<
  RootProcessor,
  'controlsRunContext' | 'getControlRunContext' | 'setControlRunContext' | 'dropRunContexts'
>;

/** Whoever fills a list makes the contexts first: this long its items may take to show. */
const LONGEST_FILL = 60_000;

/**
 * What the controls of list items run with. The store forgets a control one fill after it has left
 * its list, when no run of it is left to name it: then its context goes too.
 */
export function buildRunContexts(isControl: (id: string) => boolean): RunContexts {
  /** When those were made whose controls have not been seen yet. */
  const unseenSince = new Map<string, number>();
  const contexts: RunContexts = {
    controlsRunContext: {},
    getControlRunContext: (id) => (id ? contexts.controlsRunContext[id] : undefined),
    setControlRunContext: (id, context) => {
      contexts.controlsRunContext[id] = context;
      unseenSince.set(id, Date.now());
    },
    dropRunContexts: () => {
      const oldest = Date.now() - LONGEST_FILL;
      for (const id of Object.keys(contexts.controlsRunContext)) {
        if (isControl(id)) unseenSince.delete(id);
        else if ((unseenSince.get(id) ?? 0) < oldest) {
          delete contexts.controlsRunContext[id];
          unseenSince.delete(id);
        }
      }
    },
  };
  return contexts;
}
