export interface EmailChecks {
  /** Used in preview builds. Resolves with a truthy value if the member's e-mail is verified. */
  checkInLocalIfUserEmailVerified: (userUid: string, clientProjectId: string) => Promise<unknown>;
  /** Used in all other builds. Resolves with true if the member's e-mail is verified. */
  checkInHostIfAuthUserEmailIsValidated: (appId: string) => Promise<boolean>;
}
