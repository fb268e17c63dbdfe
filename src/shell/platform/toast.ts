import { buildListeners } from '../listeners';

export interface Toast {
  message: string;
  duration: 'short' | 'long';
  gravity: 'top' | 'center' | 'bottom';
}

const { listen, notify } = buildListeners<Toast>();

/** Shows a short message over the page. The app draws it itself, so all systems look alike. */
export const showToast = notify;
export const listenToasts = listen;
