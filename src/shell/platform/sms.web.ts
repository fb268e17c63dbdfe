/** Browsers read no text messages: the shopper types the code. */
export const readNextMessage = (_onMessage: (text: string) => void) => {};
export const stopReadingMessages = () => {};
