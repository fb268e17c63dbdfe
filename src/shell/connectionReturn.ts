const listeners = new Set<() => void>();

/** Calls back each time that the cloud is within reach again. */
export function onConnectionReturn(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const reportConnectionReturn = () => listeners.forEach((listener) => listener());
