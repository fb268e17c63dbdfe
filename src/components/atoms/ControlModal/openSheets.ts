import { useEffect } from 'react';

let openSheets = 0;

/** Whether a sheet is open that phones draw above all pages, such as a list of options. */
export const isSheetOpen = () => openSheets > 0;

export function useOpenSheet(isVisible = true) {
  useEffect(() => {
    if (!isVisible) return undefined;
    openSheets += 1;
    return () => void (openSheets -= 1);
  }, [isVisible]);
}
