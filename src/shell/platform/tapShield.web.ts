const shield = document.createElement('div');
shield.style.cssText = 'position: fixed; inset: 0; z-index: 10000';

/** Covers the whole window with an invisible element that catches taps, or removes it. */
export function setTapShield(isUp: boolean) {
  if (!isUp) return shield.remove();
  // browsers draw an open <dialog> above everything else, so only an element inside can cover it
  const dialog = [...document.querySelectorAll('dialog[open]')].at(-1);
  return (dialog ?? document.body).append(shield);
}
