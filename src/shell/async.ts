import { ToldFailure } from './textForms';

export const delay = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds);
  });

/** Whether the promise is kept or broken within this time; it goes on in any case. */
export const settlesWithin = (milliseconds: number, promise: Promise<unknown>) =>
  new Promise<boolean>((resolve) => {
    const timer = setTimeout(() => resolve(false), milliseconds);
    const settle = () => {
      clearTimeout(timer);
      resolve(true);
    };
    promise.then(settle, settle);
  });

/** For a request to the cloud or a service. */
export const LONGEST_REQUEST = 30_000;

export const unanswered = (cause?: unknown) =>
  new ToldFailure('Revisa tu conexión a internet', { cause });

/** Gives what the promise gives, or fails with `failure` when that takes longer. */
export async function within<Result>(
  milliseconds: number,
  promise: Promise<Result>,
  failure: () => Error = unanswered,
) {
  if (!(await settlesWithin(milliseconds, promise))) throw failure();
  return promise;
}

interface QueuedFunction<Args extends unknown[], Result> {
  delayInMillis: number;
  func: (...args: Args) => Result | Promise<Result>;
}

/** Calls run one at a time, each a while after it was asked for. */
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
