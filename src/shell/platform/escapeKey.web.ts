/** Option lists and alerts take theirs before it comes here. */
export function listenEscape(close: () => void) {
  const take = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  };
  addEventListener('keyup', take);
  return () => removeEventListener('keyup', take);
}
