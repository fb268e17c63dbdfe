export interface EmailChecks {
  /** Asks the platform's backend, for the previewer. Any truthy answer means verified. */
  checkInLocalIfUserEmailVerified: (userUid: string, clientProjectId: string) => Promise<unknown>;
  /** Asks Firebase, for the released app. */
  checkInHostIfAuthUserEmailIsValidated: (appId: string) => Promise<boolean>;
}
