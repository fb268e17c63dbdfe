/** Sign-in by fingerprint or face is no part of this app. */
export const biometricAuth = () => null;
