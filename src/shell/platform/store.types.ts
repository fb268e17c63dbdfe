export interface UpdateDialog {
  title: string;
  message: string;
  buttonUpgradeText: string;
  buttonCancelText: string;
}

/** The shop that the phone gets its apps from. */
export interface AppStore {
  isReviewAvailable(): Promise<boolean>;
  /** False when the shopper was not asked. */
  requestReview(): Promise<boolean>;
  /** Debugging, it also tells what the store has answered. */
  isUpdateNeeded(isDebugging: boolean): Promise<boolean>;
  /** With a dialog the shopper may decline; without one the store asks in its own way. */
  startUpdate(dialog?: UpdateDialog): Promise<void>;
}
