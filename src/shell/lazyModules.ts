type Load<Piece> = () => Promise<Piece>;

const pieces = new Set<Load<unknown>>();

/** Registers code that the first page does not need, for `preloadLazyModules`. */
export function lazyModule<Piece>(load: Load<Piece>): Load<Piece> {
  pieces.add(load);
  return load;
}

/**
 * Preloads all registered code, because there may be no connection later. Loads one chunk at a
 * time, to leave bandwidth for pages. Returns the errors of failed chunks. They are retried on use.
 */
export async function preloadLazyModules() {
  const failures: unknown[] = [];
  for (const load of pieces) await load().catch((failure: unknown) => failures.push(failure));
  return failures;
}
