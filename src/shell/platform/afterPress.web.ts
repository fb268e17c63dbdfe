/** A press takes the focus first: were the page to move now, it would miss its target. */
export function afterPress(act: () => void) {
  const isPressing = document.querySelector(':active') !== null;
  if (!isPressing) return act();
  document.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
}
