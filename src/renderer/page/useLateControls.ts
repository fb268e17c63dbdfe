import { useEffect, useState } from 'react';

import type { ControlRecord } from '@/definition/controlRecords';
import { rendererByTag } from '@/renderer/control/rendererByTag';
import { childrenOf } from '@/shell/appState/controlTree';
import { settlesWithin } from '@/shell/async';

/** Without a connection a page comes all the same, and such controls when they can. */
const LONGEST_WAIT = 2_000;

function collectLoads(control: ControlRecord, loads: Promise<unknown>[] = []) {
  if (control.isHidden) return loads;
  const loading = rendererByTag.get(control.tag)?.loadFirst?.();
  if (loading) loads.push(loading);
  for (const child of childrenOf(control)) collectLoads(child, loads);
  return loads;
}

/**
 * Whether the code of all controls on the page is there. A page waits for it before its first
 * drawing: its load events read what those of its controls have made.
 */
export function useLateControls(page?: ControlRecord) {
  const [loads, setLoads] = useState(() => (page ? collectLoads(page) : []));
  useEffect(() => {
    if (loads.length > 0) {
      void settlesWithin(LONGEST_WAIT, Promise.all(loads)).then(() => setLoads([]));
    }
  }, [loads]);
  return loads.length === 0;
}
