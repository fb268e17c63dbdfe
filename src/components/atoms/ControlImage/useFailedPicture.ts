import { useEffect, useState } from 'react';

import { onConnectionReturn } from '@/shell/connectionReturn';

/** Whether this picture could not be loaded; it is tried again once the connection returns. */
export function useFailedPicture(name?: string) {
  const [failed, setFailed] = useState<string>();
  const hasFailed = failed !== undefined && failed === name;
  // Forgets the failure when another picture follows, so that the old one gets another try later.
  if (failed !== undefined && !hasFailed) setFailed(undefined);
  useEffect(
    () => (hasFailed ? onConnectionReturn(() => setFailed(undefined)) : undefined),
    [hasFailed],
  );
  return { hasFailed, fail: () => setFailed(name) };
}
