/**
 * Acquires a lock that only one tab can hold. Closing the tab also releases the lock. In browsers
 * without the Web Locks API, every tab gets it.
 */
export const acquireTabLock = (name: string): Promise<(() => void) | undefined> =>
  new Promise((resolve) => {
    const { locks } = (globalThis.navigator ?? {}) as Partial<Navigator>;
    if (!locks) return resolve(() => {});
    const hold = (lock: Lock | null) =>
      lock ? new Promise<void>((release) => resolve(release)) : resolve(undefined);
    return void locks.request(name, { ifAvailable: true }, hold).catch(() => resolve(() => {}));
  });
