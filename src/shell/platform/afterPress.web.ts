let isPressing = false;
const setPressing = (value: boolean) => () => void (isPressing = value);
document.addEventListener('mousedown', setPressing(true), true);
document.addEventListener('mouseup', setPressing(false), true);

/**
 * Runs `act` when the mouse button is released, or at once if none is pressed. If `act` moved the
 * page during the press, the click would miss its button.
 */
export function afterPress(act: () => void) {
  if (!isPressing) return act();
  document.addEventListener('mouseup', () => setTimeout(act), { once: true, capture: true });
}
