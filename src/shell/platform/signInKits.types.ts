/**
 * Types of `googleKit`, `facebookKit` and `appleKit` in `signInKits`. The caller signs in to
 * Firebase with the credential that they return.
 */

export interface GoogleAccount {
  idToken: string | null;
  [member: string]: unknown;
}

export interface GoogleKit {
  /** Possible values of `error.code` if `signIn` fails. It also fails if the shopper cancels. */
  statusCodes: Readonly<{
    SIGN_IN_CANCELLED: string;
    IN_PROGRESS: string;
    PLAY_SERVICES_NOT_AVAILABLE: string;
  }>;
  /** Sets the client id, and which data to ask for: the e-mail address and the basic profile. */
  configure(): void;
  /** Always true on systems that do not need Play services. */
  hasPlayServices(): Promise<boolean>;
  isSignedIn(): Promise<boolean>;
  signIn(): Promise<GoogleAccount>;
  revokeAccess(): Promise<void>;
  signOut(): Promise<void>;
}

export interface FacebookAccessToken {
  accessToken: string;
  /** Only set for a "limited" login, whose token identifies the shopper and allows nothing else. */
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
