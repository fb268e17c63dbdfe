export const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined | null)?.then === 'function';

/** Like `then`, but calls `next` synchronously if the value is not a promise. */
export const whenResolved = (value: unknown, next: (known: unknown) => unknown): unknown =>
  isPromise(value) ? value.then(next) : next(value);

export const whenAllResolved = (
  values: readonly unknown[],
  next: (known: readonly unknown[]) => unknown,
): unknown => (values.some(isPromise) ? Promise.all(values).then(next) : next(values));
