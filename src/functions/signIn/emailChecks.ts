export interface EmailChecks {
  /** For preview builds: asks the platform's backend. Any truthy answer means verified. */
  checkInLocalIfUserEmailVerified: (userUid: string, clientProjectId: string) => Promise<unknown>;
  /** For the released app: asks Firebase. */
  checkInHostIfAuthUserEmailIsValidated: (appId: string) => Promise<boolean>;
}
