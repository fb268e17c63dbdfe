import { useEffect, useEffectEvent } from 'react';

import { addBackListener } from '@/shell/platform/backButton';

/** In browsers, the back button closes the sheet, not the page. On phones, `Modal` handles it. */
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
