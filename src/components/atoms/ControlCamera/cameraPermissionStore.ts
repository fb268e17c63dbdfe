import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';

import { queuedAsyncFunction } from '@/shell/async';
import { buildListeners } from '@/shell/listeners';

import { findCameraDevice, requestCameraPermission } from './devices';
import type { PermissionStatus } from './types';

export const cameraPermisionCannotDisplayCamera = (status: PermissionStatus) =>
  status === 'denied' || status === 'not-determined';

let status: PermissionStatus = 'not-determined';
const { listen, notify } = buildListeners();

async function ask(onRejected?: () => void) {
  try {
    if (cameraPermisionCannotDisplayCamera(status)) {
      status = await requestCameraPermission().catch(requestCameraPermission);
    }
  } catch {
    return;
  }
  // a missing camera is reported like a refusal: the page shows no picture in either case
  if (status === 'denied' || !findCameraDevice('back')) onRejected?.();
  notify();
}

/** Shared by all cameras, so that the shopper is asked only once if a page has several. */
export const cameraPermissionStore = {
  getStatus: () => status,
  subscribe: listen,
  refresh: queuedAsyncFunction({ delayInMillis: 1, func: ask }),
};

export function useCameraPermission(onPermissionRejected?: () => void) {
  const rejected = useEffectEvent(() => onPermissionRejected?.());
  useEffect(() => {
    let isWanted = true;
    void cameraPermissionStore.refresh(() => isWanted && rejected());
    return () => {
      isWanted = false;
    };
  }, []);
  return useSyncExternalStore(cameraPermissionStore.subscribe, cameraPermissionStore.getStatus);
}
