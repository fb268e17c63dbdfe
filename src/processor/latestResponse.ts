type Change<T> = (value: T) => T;

/**
 * Ignores a response if a newer request was answered first. Adds the local changes made since the
 * request to each response, because the response may not contain them yet.
 */
export function buildLatestResponse<T>() {
  let requests = 0;
  let latestAnswered = 0;
  const changes: Change<T>[] = [];

  return {
    recordChange: (change: Change<T>) => void changes.push(change),
    /** Makes the responses to all pending requests count as outdated. */
    forget: () => {
      latestAnswered = ++requests;
    },
    /**
     * Sends a request. Resolves with undefined if the response is outdated, otherwise with a
     * function that returns the response including the latest local changes.
     */
    request: async (send: () => Promise<T>, isWanted: () => boolean) => {
      const number = ++requests;
      const changesBefore = changes.length;
      const response = await send();
      if (number < latestAnswered || !isWanted()) return undefined;
      latestAnswered = number;
      return () =>
        changes.slice(changesBefore).reduce<T>((value, change) => change(value), response);
    },
  };
}
