import { checkForUpdate, startUpdate } from 'expo-in-app-updates';
import { isAvailableAsync, requestReview } from 'expo-store-review';

import { showAlert } from './alert';
import type { AppStore, UpdateDialog } from './store.types';

const askToUpdate = ({ title, message, buttonUpgradeText, buttonCancelText }: UpdateDialog) =>
  new Promise<boolean>((resolve) => {
    showAlert(title, message, [
      { text: buttonCancelText, onPress: () => resolve(false) },
      { text: buttonUpgradeText, onPress: () => resolve(true) },
    ]);
  });

export const appStore: AppStore = {
  isReviewAvailable: isAvailableAsync,
  async requestReview() {
    await requestReview();
    return true;
  },
  async isUpdateNeeded(isDebugging) {
    const answer = await checkForUpdate();
    if (isDebugging) console.warn('The store answers', answer);
    return answer.updateAvailable;
  },
  async startUpdate(dialog) {
    if (!dialog || (await askToUpdate(dialog))) await startUpdate(true);
  },
};
