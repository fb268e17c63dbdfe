/** Phones have their back button instead. */
export const listenEscape = (_close: () => void) => () => {};
