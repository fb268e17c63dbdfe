type Load<Piece> = () => Promise<Piece>;

const pieces = new Set<Load<unknown>>();

/** A piece of the app's code that the first page does without. */
export function latePiece<Piece>(load: Load<Piece>): Load<Piece> {
  pieces.add(load);
  return load;
}

/** While the connection is there: whoever needs a piece later may have none. One by one, as pages load too. */
export async function fetchLatePieces() {
  for (const load of pieces) await load().catch(() => undefined); // whoever needs it tries again
}
