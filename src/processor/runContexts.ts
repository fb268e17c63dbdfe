import type { RootProcessor } from './types';

type RunContexts = Pick<
  RootProcessor,
  'controlsRunContext' | 'getControlRunContext' | 'setControlRunContext' | 'dropRunContexts'
>;

/**
 * In ms. `dropRunContexts` keeps a new `ControlRunContext` for this time, because its control may
 * not be in the store yet.
 */
const LONGEST_FILL = 60_000;

/**
 * Stores a context for each control in a list item: the item's data, and the processor that runs
 * the control's steps. `dropRunContexts` removes the contexts of controls that are no longer in the
 * store.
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
