import type { Middleware } from 'redux';

/** Turns numeric types into strings for Redux. Senders and other middlewares still see numbers. */
export const stringifyActionTypes: Middleware = () => (next) => (action) => {
  const { type, ...rest } = action as { type: string | number };
  next({ ...rest, type: String(type) });
  return action;
};
