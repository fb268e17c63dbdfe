import { useEffect, useRef } from 'react';

import type { Swiper } from '@/definition/controlRecords';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

/** Falls back to the first slide if the index is invalid. */
export const shownIndexOf = (requested: unknown, count: number) => {
  const index = getNumberFromUnknownOrDefault(requested, 0);
  return Number.isInteger(index) && index >= 0 && index < count ? index : 0;
};

/** Returns the current slide and functions to change it. The control itself stores the index. */
export function usePaging(control: Swiper, count: number) {
  const updateControl = useAppStateUpdateControlById();
  const { loop } = control;
  const shown = shownIndexOf(control.currentIndex, count);
  const last = Math.max(0, count - 1);

  const goTo = (index: number) => {
    const isAnother = index >= 0 && index < count && index !== shown;
    if (isAnother) updateControl({ control, dataToUpdate: { currentIndex: index } });
  };
  const forward = (wraps = Boolean(loop)) => {
    if (shown < last) goTo(shown + 1);
    else if (wraps) goTo(0);
  };
  const backward = () => goTo(loop && shown <= 0 ? last : shown - 1);

  const seconds = Math.round(getNumberFromUnknownOrDefault(control.autoPlay, 0));
  const step = useRef(forward);
  useEffect(() => {
    step.current = forward;
  });
  useEffect(() => {
    if (seconds < 1) return undefined;
    const timer = setInterval(() => step.current(true), seconds * 1000);
    return () => clearInterval(timer);
  }, [shown, count, loop, seconds]);

  return { shown, goTo, forward: () => forward(), backward };
}
