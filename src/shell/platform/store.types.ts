export interface UpdateDialog {
  title: string;
  message: string;
  buttonUpgradeText: string;
  buttonCancelText: string;
}

/** Google's Play Store or Apple's App Store. */
export interface AppStore {
  isReviewAvailable(): Promise<boolean>;
  /** Resolves with false if the shopper was not asked. */
  requestReview(): Promise<boolean>;
  /** Also logs the store's answer if `isDebugging` is set. */
  isUpdateNeeded(isDebugging: boolean): Promise<boolean>;
  /** Asks the shopper first if there is a `dialog`. Otherwise the store asks in its own way. */
  startUpdate(dialog?: UpdateDialog): Promise<void>;
}
