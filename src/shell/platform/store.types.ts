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
  /** If `dialog` is given, shows it first and only starts the update if the shopper agrees. */
  startUpdate(dialog?: UpdateDialog): Promise<void>;
}
