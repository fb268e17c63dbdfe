/** Does nothing: the app has no sign-in by fingerprint or face. */
export const biometricAuth = () => null;
