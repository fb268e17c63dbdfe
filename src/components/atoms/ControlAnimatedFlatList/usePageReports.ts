import { useEffect, useRef } from 'react';

export interface PageSelected {
  nativeEvent: { position: number };
}

/** Milliseconds without a scroll event after which the list counts as at rest. */
const REST = 120;

/**
 * Reports the slide on which the list comes to rest after the shopper has dragged the list or moved
 * the focus to another slide. Ignores programmatic scrolls, as their slide is already selected.
 */
export function usePageReports(
  { pageSize, index }: { pageSize: number; index: number },
  onPageSelected?: (event: PageSelected) => void,
) {
  const drag = useRef({ isOn: false, wasMoved: false, wasFocused: false, offset: 0 });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const report = useRef(() => {});
  useEffect(() => {
    report.current = () => {
      const { isOn, wasMoved, wasFocused, offset } = drag.current;
      if (isOn || !(wasMoved || wasFocused) || !pageSize) return;
      Object.assign(drag.current, { wasMoved: false, wasFocused: false });
      onPageSelected?.({ nativeEvent: { position: Math.round(offset / pageSize) } });
    };
  });
  const waitForRest = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => report.current(), REST);
  };
  useEffect(() => () => clearTimeout(timer.current), []);
  // Cancels the report of a focus change if `index` changes, too. A press inside a slide can cause
  // both. The report could then name a wrong slide, because the list is still scrolling.
  useEffect(() => {
    drag.current.wasFocused = false;
    clearTimeout(timer.current);
  }, [index]);
  return {
    begin: () => Object.assign(drag.current, { isOn: true, wasMoved: true }),
    end: () => {
      drag.current.isOn = false;
      waitForRest();
    },
    scrolled: (offset: number) => {
      drag.current.offset = offset;
      waitForRest();
    },
    focused: () => {
      drag.current.wasFocused = true;
      waitForRest();
    },
  };
}
