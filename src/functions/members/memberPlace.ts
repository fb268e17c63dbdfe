import { ref } from 'firebase/database';

import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import { getDbPathFromArrayOfValues } from '@/shell/values';

/**
 * A place below one member of this app, or of another app of the project. Each id is one segment,
 * whatever characters it holds: "X/hashedPassword" is nobody's id.
 */
export function memberPlace(
  { processor, store }: CallableArgs,
  below: readonly unknown[],
  otherAppId?: unknown,
) {
  const state = store.getState();
  const app = otherAppId ?? appStateSelectAppId(state);
  const start = ['projects', appStateSelectProjectId(state), 'apps', app, 'members'];
  const path = getDbPathFromArrayOfValues([...start, ...below]);
  return ref(processor.root.firebase.database(), path);
}
