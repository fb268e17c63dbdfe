/** Does nothing: phones have a back button instead. */
export const listenEscape = (_close: () => void) => () => {};
