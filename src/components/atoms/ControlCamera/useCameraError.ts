import { useEffect, useState } from 'react';

import { getValueByPathFromUnknown } from '@/shell/values';

const LOST = /DISCONNECTED|CAMERA_IS_DISABLED_BY_ANDROID|TOO_MANY_OPEN_CAMERAS/;
const NEXT_TRY = 1000;

/** Some failures pass: the camera is tried again each second while it is wanted. */
export function useCameraError(isActive: boolean) {
  const [error, setError] = useState<unknown>();
  const message = String(getValueByPathFromUnknown(error, ['message']));
  const isReconnecting = isActive && LOST.test(message);
  useEffect(() => {
    if (!isReconnecting) return undefined;
    const timer = setTimeout(() => setError(undefined), NEXT_TRY);
    return () => clearTimeout(timer);
  }, [isReconnecting]);
  return { error, isReconnecting, setError };
}
