import { useEffect, useEffectEvent, useRef } from 'react';

import type { Page } from '@/definition/controlRecords';
import { useAppStateStore } from '@/renderer/events/appStateHooks';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { AppStateConstants } from '@/shell/appState/constants';
import { onAppForeground } from '@/shell/onAppForeground';

/**
 * In ms. `afterFrame` waits no longer than this, because no frames are drawn while the app is in
 * the background.
 */
const LONGEST_FRAME = 100;
/** In ms. After a longer time in the background, the prices on the page load again. */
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

/**
 * For each page id, the instance that loaded last. A page can be open twice, for two products, and
 * both instances share the same controls.
 */
const lastLoads = new Map<string, unknown>();

/**
 * Runs the page's `onLoad` each time the page comes to the top, and `onFirstLoad` the first time.
 * Usually runs them immediately, because the page may still show the price of another product. In
 * two cases, waits until the page has been drawn, so that it appears sooner:
 * - The shopper returns to the page, and no other instance of it has loaded in the meantime.
 * - The page has `drawnFirst` and opens for the first time.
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
    // Removes the listeners for stored data that the previous `onLoad` has added. Otherwise each
    // change of that data would be reported twice.
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES });
    callbacks.onLoad?.();
  });
  const isWatching = isFocused && page.showsPrices;
  useEffect(
    () => (isWatching ? onAppForeground((away) => away > LONGEST_PAUSE && loadAgain()) : undefined),
    [isWatching],
  );
}
