let isPressing = false;
const note = (isSo: boolean) => () => void (isPressing = isSo);
document.addEventListener('mousedown', note(true), true);
document.addEventListener('mouseup', note(false), true);

/** Waits until a press has ended: it would miss its target if `act` moved the page before. */
export function afterPress(act: () => void) {
  if (!isPressing) return act();
  document.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
}
