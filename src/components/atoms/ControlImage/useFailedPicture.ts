import { useEffect, useState } from 'react';

import { onConnectionReturn } from '@/shell/connectionReturn';

/** Whether this picture could not be loaded; it is tried again once the connection returns. */
export function useFailedPicture(name?: string) {
  const [failed, setFailed] = useState<string>();
  const hasFailed = failed !== undefined && failed === name;
  if (failed !== undefined && !hasFailed) setFailed(undefined); // it may be shown again later
  useEffect(
    () => (hasFailed ? onConnectionReturn(() => setFailed(undefined)) : undefined),
    [hasFailed],
  );
  return { hasFailed, fail: () => setFailed(name) };
}
