/**
 * Acquires a lock that only one browser tab can hold. Resolves with a function that releases it, or
 * with undefined if another tab has it. Always succeeds on phones, where the app has one window.
 */
export const acquireTabLock =
  async (_name: string): Promise<(() => void) | undefined> =>
  () => {};
