/** Option lists and alerts handle the key first and stop the event. */
export function listenEscape(close: () => void) {
  const take = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  };
  addEventListener('keyup', take);
  return () => removeEventListener('keyup', take);
}
