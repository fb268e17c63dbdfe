import { useLayoutEffect, useSyncExternalStore } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { buildListeners } from './listeners';
import { ignoreTaps } from './platform/tapFilter';

// Whatever has just appeared ignores the rest of a row of taps. Otherwise the second tap of a double
// tap would hit a button that the shopper has not seen yet, and might place the order.

const STEP = 50;

/** A pause that begins again with each `start`. Runs `onChange` whenever it starts or ends. */
function buildPause(duration: number, onChange: () => void) {
  let timer: ReturnType<typeof setInterval> | undefined;
  const end = () => {
    clearInterval(timer);
    timer = undefined;
  };
  return {
    isOn: () => timer !== undefined,
    start() {
      end();
      let passed = 0;
      // Counts steps instead of reading the clock: while a slow phone is busy, the taps wait, too,
      // and only arrive afterwards.
      timer = setInterval(() => {
        passed += STEP;
        if (passed < duration) return;
        end();
        onChange();
      }, STEP);
      onChange();
    },
  };
}

/** The whole app ignores taps for 350 ms, which is long enough for three quick taps. */
const pause = buildPause(350, () => ignoreTaps(pause.isOn()));
export const isIgnoringTaps = pause.isOn;

const { listen, notify } = buildListeners();
/** Guarded buttons ignore taps for a second, because some shoppers double-tap that slowly. */
const guard = buildPause(1000, notify);
export const isGuarding = guard.isOn;
/** Runs the listener when the guard starts or ends. */
export const listenGuard = listen;
export const useIsGuarding = () => useSyncExternalStore(listen, isGuarding);

/** Call this when the content of a page has changed, so that another button is under the finger. */
export const reportChange = guard.start;

/** Call this when something has opened above the page, or has closed. */
export function reportLayer() {
  pause.start();
  guard.start();
}

/**
 * Reports that a layer has opened and, later, that it has closed. Also reports a new `name`, because
 * the next question replaces the previous one in the same dialog.
 */
export function useNewLayer(isOpen = true, name?: string) {
  useLayoutEffect(() => {
    if (!isOpen) return undefined;
    reportLayer();
    return reportLayer;
  }, [isOpen, name]);
}

/** Whether a press comes from a finger or a mouse, and not from a keyboard or a screen reader. */
export function isTap(event?: Pick<GestureResponderEvent, 'nativeEvent'>) {
  // browsers set `detail`, phones `changedTouches`
  const { detail, changedTouches } = (event?.nativeEvent ?? {}) as Partial<UIEvent & TouchEvent>;
  return Boolean(detail || changedTouches);
}
