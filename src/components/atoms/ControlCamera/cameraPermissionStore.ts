import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';

import { queuedAsyncFunction } from '@/shell/async';
import { buildListeners } from '@/shell/listeners';

import { findCameraDevice, requestCameraPermission } from './devices';
import type { CameraRejection, PermissionStatus } from './types';

export const cameraPermisionCannotDisplayCamera = (status: PermissionStatus) =>
  status === 'denied' || status === 'not-determined';

let status: PermissionStatus = 'not-determined';
const { listen, notify } = buildListeners();

type OnRejected = (reason: CameraRejection) => void;

async function ask(onRejected?: OnRejected) {
  try {
    if (cameraPermisionCannotDisplayCamera(status)) {
      status = await requestCameraPermission().catch(requestCameraPermission);
    }
  } catch {
    return;
  }
  if (!findCameraDevice('back')) onRejected?.('missing');
  else if (status === 'denied') onRejected?.('denied');
  notify();
}

/** Shared by all cameras, so that the shopper is asked only once if a page has several. */
export const cameraPermissionStore = {
  getStatus: () => status,
  subscribe: listen,
  refresh: queuedAsyncFunction({ delayInMillis: 1, func: ask }),
};

export function useCameraPermission(onPermissionRejected?: OnRejected) {
  const rejected = useEffectEvent<OnRejected>((reason) => onPermissionRejected?.(reason));
  useEffect(() => {
    let isWanted = true;
    void cameraPermissionStore.refresh((reason) => isWanted && rejected(reason));
    return () => {
      isWanted = false;
    };
  }, []);
  return useSyncExternalStore(cameraPermissionStore.subscribe, cameraPermissionStore.getStatus);
}
