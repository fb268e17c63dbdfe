import { AppState } from 'react-native';

/** Calls back each time that the shopper is back, with the milliseconds that she was away. */
export function onReturn(listener: (away: number) => void) {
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
