import { useEffect, useRef } from 'react';

export interface PageSelected {
  nativeEvent: { position: number };
}

/** Without a scroll event for this long, a list has come to rest. */
const REST = 120;

/**
 * Tells on which page the list rests after the shopper has moved it, by a drag or by a focus that
 * went to another page. Scrolls of our own report nothing: that page is already selected.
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
  // A press gives focus, too. On a slow phone the way to where it leads has pauses, which are no rest.
  useEffect(() => {
    drag.current.wasFocused = false;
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
