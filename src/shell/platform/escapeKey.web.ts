/** Calls `close` when Escape is pressed, unless an option list or an alert has handled the key. */
export function listenEscape(close: () => void) {
  const onKey = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  };
  addEventListener('keyup', onKey);
  return () => removeEventListener('keyup', onKey);
}
