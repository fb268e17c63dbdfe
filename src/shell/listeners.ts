/** A simple event emitter. `listen` returns a function that removes the listener. */
export function buildListeners<News = void>() {
  const listeners = new Set<(news: News) => void>();
  return {
    listen: (listener: (news: News) => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    notify: (news: News) => listeners.forEach((listener) => listener(news)),
  };
}
