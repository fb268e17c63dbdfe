type Change<T> = (value: T) => T;

/** Of answers that overtake each other only the newest counts, with what was changed since its question. */
export function buildNewestAnswer<T>() {
  let questions = 0;
  let answered = 0;
  const changes: Change<T>[] = [];

  return {
    /** Answers that are under way may lack this. */
    change: (change: Change<T>) => void changes.push(change),
    /** Answers that are under way no longer count. */
    forget: () => {
      answered = ++questions;
    },
    /** Gives what reads the answer with its changes so far; nothing when it came too late. */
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
