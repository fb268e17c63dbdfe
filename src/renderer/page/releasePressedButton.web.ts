/** A second Enter would press the covered button again. Fields keep the focus: shoppers type on. */
export function releasePressedButton() {
  const active = document.activeElement;
  if (active instanceof HTMLElement && active.getAttribute('role') === 'button') active.blur();
}
