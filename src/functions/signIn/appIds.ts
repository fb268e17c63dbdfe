import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';

/** The ids by which the backend knows this app. */
export const appIdsOf = ({ store }: Pick<CallableArgs, 'store'>) => ({
  projectId: appStateSelectProjectId(store.getState()),
  appId: appStateSelectAppId(store.getState()),
});
