import { UserFacingError } from './textForms';

export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
  });

/** Resolves with true once the promise settles, or with false if that takes longer. */
export const settlesWithin = (milliseconds: number, promise: Promise<unknown>) =>
  new Promise<boolean>((resolve) => {
    const timer = setTimeout(() => resolve(false), milliseconds);
    const settle = () => {
      clearTimeout(timer);
      resolve(true);
    };
    promise.then(settle, settle);
  });

/** Timeout for requests to the cloud and to outside services. */
export const REQUEST_TIMEOUT = 30_000;

export const noResponseError = (cause?: unknown) =>
  new UserFacingError('Revisa tu conexión a internet', { cause });

/** Adds a timeout to a promise. Rejects with `failure` if the promise does not settle in time. */
export async function withTimeout<Result>(
  milliseconds: number,
  promise: Promise<Result>,
  failure: () => Error = noResponseError,
) {
  if (!(await settlesWithin(milliseconds, promise))) throw failure();
  return promise;
}

interface QueuedFunction<Args extends unknown[], Result> {
  delayInMillis: number;
  func: (...args: Args) => Result | Promise<Result>;
}

/** Runs calls one at a time, each at least `delayInMillis` after it was made. */
export function queuedAsyncFunction<Args extends unknown[], Result>({
  delayInMillis,
  func,
}: QueuedFunction<Args, Result>) {
  let last: Promise<unknown> | undefined;
  return (...args: Args): Promise<Result> => {
    const call = Promise.allSettled([last, delay(delayInMillis)]).then(() => func(...args));
    last = call;
    return call;
  };
}
