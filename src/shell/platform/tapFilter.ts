/** Does nothing: on phones, `ownPress` ignores taps. */
export const ignoreTaps = (_isIgnoring: boolean) => {};
