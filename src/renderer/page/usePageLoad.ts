import { useEffect, useEffectEvent, useRef } from 'react';

import type { Page } from '@/definition/controlRecords';
import { useAppStateStore } from '@/renderer/events/appStateHooks';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { AppStateConstants } from '@/shell/appState/constants';
import { onReturn } from '@/shell/onReturn';

/** Out of sight there are no frames: work that waits for one goes on without. */
const LONGEST_FRAME = 100;
/** Prices of before are still right. */
const LONGEST_PAUSE = 60 * 60_000;

function afterFrame(work: () => void) {
  let timer = setTimeout(work, LONGEST_FRAME);
  const frame = requestAnimationFrame(() => {
    clearTimeout(timer);
    timer = setTimeout(work);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/** By page, what loaded it last: two products on the way of a shopper share one page. */
const lastLoads = new Map<string, unknown>();

/**
 * Runs the page's load events each time that it comes to the top. Nothing is drawn while their steps
 * follow one another: a page that the shopper comes back to, and one that is drawn first, show
 * themselves before. Any other loads at once: it may still hold another product's price.
 */
export function usePageLoad(page: Page, callbacks: ControlEventCallbacks, isFocused: boolean) {
  const store = useAppStateStore();
  const hasLoaded = useRef(false);
  useEffect(() => {
    if (!isFocused) return undefined;
    const load = () => {
      lastLoads.set(page.id, hasLoaded);
      callbacks.onLoad?.();
      if (!hasLoaded.current) callbacks.onFirstLoad?.();
      hasLoaded.current = true;
    };
    const isAsLeft = lastLoads.get(page.id) === hasLoaded;
    const isNew = page.drawnFirst && !lastLoads.has(page.id);
    if (isAsLeft || isNew) return afterFrame(load);
    load();
    return undefined;
    // New callbacks are no new loading.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [page.id, isFocused]);

  const loadAgain = useEffectEvent(() => {
    // or it would hear of each change once more after each absence
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES });
    callbacks.onLoad?.();
  });
  const isWatching = isFocused && page.showsPrices;
  useEffect(
    () => (isWatching ? onReturn((away) => away > LONGEST_PAUSE && loadAgain()) : undefined),
    [isWatching],
  );
}
