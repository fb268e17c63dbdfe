type Load<Piece> = () => Promise<Piece>;

const pieces = new Set<Load<unknown>>();

/** A piece of the app's code that the first page does without. */
export function latePiece<Piece>(load: Load<Piece>): Load<Piece> {
  pieces.add(load);
  return load;
}

/**
 * While the connection is there: whoever needs a piece later may have none. One by one, as pages
 * load too. Gives what kept pieces from coming; whoever needs one of them tries again.
 */
export async function fetchLatePieces() {
  const failures: unknown[] = [];
  for (const load of pieces) await load().catch((failure: unknown) => failures.push(failure));
  return failures;
}
