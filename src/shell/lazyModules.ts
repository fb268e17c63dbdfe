type Load<Module> = () => Promise<Module>;

const registered = new Set<Load<unknown>>();

/** Registers a module that `preloadLazyModules` loads in the background after the first page. */
export function lazyModule<Module>(load: Load<Module>): Load<Module> {
  registered.add(load);
  return load;
}

/**
 * Preloads all registered code, because there may be no connection later. Loads one chunk at a
 * time, to leave bandwidth for pages. Returns the errors of failed chunks. A failed chunk is
 * requested again when the app needs it.
 */
export async function preloadLazyModules() {
  const failures: unknown[] = [];
  for (const load of registered) await load().catch((failure: unknown) => failures.push(failure));
  return failures;
}
