import { useEffect, useState } from 'react';

import { getValueByPathFromUnknown } from '@/shell/values';

const LOST = /DISCONNECTED|CAMERA_IS_DISABLED_BY_ANDROID|TOO_MANY_OPEN_CAMERAS/;
const NEXT_TRY = 1000;

/** Retries every second after temporary errors, for example while another app uses the camera. */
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
