type Change<T> = (value: T) => T;

/**
 * Ignores answers that are overtaken by a newer one, and reapplies local changes made since the
 * request.
 */
export function buildLatestResponse<T>() {
  let questions = 0;
  let answered = 0;
  const changes: Change<T>[] = [];

  return {
    /** Records a local change, because pending answers may not contain it yet. */
    change: (change: Change<T>) => void changes.push(change),
    /** Makes all pending answers count as outdated. */
    forget: () => {
      answered = ++questions;
    },
    /**
     * Resolves with a function that adds the local changes to the answer, or with undefined if the
     * answer is outdated.
     */
    ask: async (question: () => Promise<T>, isWanted: () => boolean) => {
      const own = ++questions;
      const known = changes.length;
      const answer = await question();
      if (own < answered || !isWanted()) return undefined;
      answered = own;
      return () => changes.slice(known).reduce<T>((value, change) => change(value), answer);
    },
  };
}
