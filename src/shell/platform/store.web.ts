import { buildSettings } from '@/shell/buildSettings';

import type { AppStore } from './store.types';

/** A page is always the newest one, unless the build's settings name a newer version. */
export const appStore: AppStore = {
  isReviewAvailable: async () => false,
  requestReview: async () => false,
  isUpdateNeeded: async () => buildSettings.newestBuildNumber !== '',
  startUpdate: async () => {},
};
