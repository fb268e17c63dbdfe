/**
 * What `signInKits` (and its web twin) exports: `googleKit`, `facebookKit` and `appleKit`.
 * Each kit only yields the credential; signing in to Firebase with it is the caller's work.
 */
export interface GoogleAccount {
  idToken: string | null;
  [member: string]: unknown;
}

export interface GoogleKit {
  /** The codes that failures of `signIn` carry in `code`; a cancelled sign-in fails as well. */
  statusCodes: Readonly<{
    SIGN_IN_CANCELLED: string;
    IN_PROGRESS: string;
    PLAY_SERVICES_NOT_AVAILABLE: string;
  }>;
  /** Asks for the e-mail address and the basic profile, with the build's client id. */
  configure(): void;
  /** Always true where there are no Play services to miss. */
  hasPlayServices(): Promise<boolean>;
  isSignedIn(): Promise<boolean>;
  signIn(): Promise<GoogleAccount>;
  revokeAccess(): Promise<void>;
  signOut(): Promise<void>;
}

export interface FacebookAccessToken {
  accessToken: string;
  /** Comes with a token that tells who the shopper is and opens nothing else. */
  rawNonce?: string;
  [member: string]: unknown;
}

export interface FacebookKit {
  logIn(permissions: string[]): Promise<{ isCancelled: boolean }>;
  getCurrentAccessToken(): Promise<FacebookAccessToken | null>;
  logOut(): Promise<void>;
}

export interface AppleAccount {
  user: string;
  identityToken: string | null;
  nonce?: string;
}

export interface AppleKit {
  /** Asks for the e-mail address and the full name. */
  logIn(): Promise<AppleAccount>;
  isAuthorized(user: string): Promise<boolean>;
}
