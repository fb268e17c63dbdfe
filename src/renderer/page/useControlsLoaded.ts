import { useEffect, useState } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';
import { rendererByTag } from '@/renderer/control/rendererByTag';
import { childrenOf } from '@/shell/appState/controlTree';
import { settlesWithin } from '@/shell/async';

/** In ms. After this time, the page shows without the controls that could not be loaded yet. */
const LONGEST_WAIT = 2_000;

function collectLoads(control: ControlRecord, loads: Promise<unknown>[] = []) {
  if (control.isHidden) return loads;
  const loading = rendererByTag.get(control.tag)?.loadFirst?.();
  if (loading) loads.push(loading);
  for (const child of childrenOf(control)) collectLoads(child, loads);
  return loads;
}

/**
 * Whether the code of the page's lazily loaded controls is there. The page is only drawn then,
 * because its load events read values that the controls set when they load.
 */
export function useControlsLoaded(page?: ControlRecord) {
  const [loads, setLoads] = useState(() => (page ? collectLoads(page) : []));
  useEffect(() => {
    if (loads.length > 0) {
      void settlesWithin(LONGEST_WAIT, Promise.all(loads)).then(() => setLoads([]));
    }
  }, [loads]);
  return loads.length === 0;
}
