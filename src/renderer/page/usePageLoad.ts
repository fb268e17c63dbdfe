import { useEffect, useEffectEvent, useRef } from 'react';

import type { Page } from '@/definition/controlRecords';
import { useAppStateStore } from '@/renderer/events/appStateHooks';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { AppStateConstants } from '@/shell/appState/constants';
import { onAppForeground } from '@/shell/onAppForeground';

/** In ms. In the background there are no animation frames, so the work then starts without one. */
const LONGEST_FRAME = 100;
/** In ms. After a shorter absence the prices on the page are still valid. */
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

/** By page id, the instance that loaded last: a page can be open twice, with two products. */
const lastLoads = new Map<string, unknown>();

/**
 * Runs the page's load events each time it comes to the top. Nothing is drawn while their steps
 * run, so some pages are drawn before: one that is still as the shopper left it, and one with
 * `drawnFirst` that opens for the first time. Others may still show the price of another product,
 * so they load first.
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
    // New callbacks must not load the page again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [page.id, isFocused]);

  const loadAgain = useEffectEvent(() => {
    // removes the listeners of the previous load, which would report each change once more
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES });
    callbacks.onLoad?.();
  });
  const isWatching = isFocused && page.showsPrices;
  useEffect(
    () => (isWatching ? onAppForeground((away) => away > LONGEST_PAUSE && loadAgain()) : undefined),
    [isWatching],
  );
}
