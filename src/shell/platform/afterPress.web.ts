let isPressing = false;
const note = (isSo: boolean) => () => void (isPressing = isSo);
document.addEventListener('mousedown', note(true), true);
document.addEventListener('mouseup', note(false), true);

/** A press takes the focus first: were the page to move now, it would miss its target. */
export function afterPress(act: () => void) {
  if (!isPressing) return act();
  document.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
}
