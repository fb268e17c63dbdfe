import type { RootProcessor } from './types';

type RunContexts = Pick<
  RootProcessor,
  'controlsRunContext' | 'getControlRunContext' | 'setControlRunContext' | 'dropRunContexts'
>;

/** The longest time from creating a context until its control appears in the filled list. */
const LONGEST_FILL = 60_000;

/**
 * Contexts for the controls of list items. After a list is filled again, the store keeps the old
 * controls until the next fill, because running steps may refer to them. Their contexts are dropped
 * afterwards.
 */
export function buildRunContexts(isControl: (id: string) => boolean): RunContexts {
  /** Creation times of the contexts whose controls have not appeared in the store yet. */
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
