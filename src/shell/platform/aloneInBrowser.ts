/**
 * Gives how to end what only one window may do at a time, or nothing while another one is at it.
 * On a phone the app has one window.
 */
export const beginAlone =
  async (_name: string): Promise<(() => void) | undefined> =>
  () => {};
