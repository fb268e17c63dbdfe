import { buildListeners } from '../listeners';

export interface Toast {
  message: string;
  duration: 'short' | 'long';
  gravity: 'top' | 'center' | 'bottom';
}

const { listen, notify } = buildListeners<Toast>();

/** Shows a short message over the page; the app draws it itself, alike on all systems. */
export const showToast = notify;
export const listenToasts = listen;
