/** Browsers also release the lock if the tab closes. Without HTTPS they have no locks. */
export const acquireTabLock = (name: string): Promise<(() => void) | undefined> =>
  new Promise((begin) => {
    const { locks } = (globalThis.navigator ?? {}) as Partial<Navigator>;
    if (!locks) return begin(() => {});
    const hold = (lock: Lock | null) =>
      lock ? new Promise<void>((end) => begin(end)) : begin(undefined);
    return void locks.request(name, { ifAvailable: true }, hold).catch(() => begin(() => {}));
  });
