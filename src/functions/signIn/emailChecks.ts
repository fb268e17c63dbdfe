export interface EmailChecks {
  /** Asks the previewer's backend. Any truthy answer means verified. */
  checkInLocalIfUserEmailVerified: (userUid: string, clientProjectId: string) => Promise<unknown>;
  /** Asks the authentication service. */
  checkInHostIfAuthUserEmailIsValidated: (appId: string) => Promise<boolean>;
}
