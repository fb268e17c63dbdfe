/** How it is known whether a member's e-mail address is verified. */
export interface EmailChecks {
  /** Asks the previewer's backend; any true-like answer means verified. */
  checkInLocalIfUserEmailVerified: (userUid: string, clientProjectId: string) => Promise<unknown>;
  /** Asks the authentication service. */
  checkInHostIfAuthUserEmailIsValidated: (appId: string) => Promise<boolean>;
}
