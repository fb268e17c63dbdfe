import type { Middleware } from 'redux';

/** Redux takes texts as action types only; senders and the other middlewares see the numbers. */
export const numberedActions: Middleware = () => (next) => (action) => {
  const { type, ...rest } = action as { type: string | number };
  next({ ...rest, type: String(type) });
  return action;
};
