export interface Toast {
  message: string;
  duration: 'short' | 'long';
  gravity: 'top' | 'center' | 'bottom';
}

type Listener = (toast: Toast) => void;

const listeners = new Set<Listener>();

/** Shows a short message over the page; the app draws it itself, alike on all systems. */
export const showToast = (toast: Toast) => listeners.forEach((listener) => listener(toast));

export function listenToasts(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
