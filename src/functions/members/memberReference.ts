import { ref } from 'firebase/database';

import { memberPath } from '@/processor/appUser';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';

/** A database reference below the members of this app, or of another app of the project. */
export function memberReference(
  { processor, store }: CallableArgs,
  below: readonly unknown[],
  otherAppId?: unknown,
) {
  const state = store.getState();
  const appId = otherAppId ?? appStateSelectAppId(state);
  const path = memberPath(appStateSelectProjectId(state), appId, ...below);
  return ref(processor.root.firebase.database(), path);
}
