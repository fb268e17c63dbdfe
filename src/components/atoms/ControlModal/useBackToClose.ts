import { useEffect, useEffectEvent } from 'react';

import { addBackListener } from '@/shell/platform/backButton';

/** Phones close a sheet at a press of their back button; a browser would leave the page beneath. */
export function useBackToClose(close: () => void) {
  const takeBack = useEffectEvent(() => {
    close();
    return true;
  });
  useEffect(() => {
    const subscription = addBackListener(() => takeBack());
    return () => subscription.remove();
  }, []);
}
