/** Does nothing: browsers cannot read text messages, so the shopper types the code. */
export const readNextMessage = (_onMessage: (text: string) => void) => {};
export const stopReadingMessages = () => {};
