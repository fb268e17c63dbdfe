import { buildSettings } from '@/shell/buildSettings';

import type { AppStore } from './store.types';

/** In browsers the app is always up to date, unless the build's settings name a newer version. */
export const appStore: AppStore = {
  isReviewAvailable: async () => false,
  requestReview: async () => false,
  isUpdateNeeded: async () => buildSettings.newestBuildNumber !== '',
  startUpdate: async () => {},
};
