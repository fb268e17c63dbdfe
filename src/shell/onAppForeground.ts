import { AppState } from 'react-native';

/** Calls the listener each time the shopper returns to the app, with her time away in ms. */
export function onAppForeground(listener: (away: number) => void) {
  let leftAt: number | undefined;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') {
      leftAt ??= Date.now();
      return;
    }
    const away = leftAt === undefined ? 0 : Date.now() - leftAt;
    leftAt = undefined;
    listener(away);
  });
  return () => subscription.remove();
}
