/** Most values need no waiting; only these do. */
export const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined | null)?.then === 'function';

/** Goes on with a value at once when it is there, else when its promise is kept. */
export const whenKnown = (value: unknown, next: (known: unknown) => unknown): unknown =>
  isPromise(value) ? value.then(next) : next(value);

export const whenAllKnown = (
  values: readonly unknown[],
  next: (known: readonly unknown[]) => unknown,
): unknown => (values.some(isPromise) ? Promise.all(values).then(next) : next(values));
