/** Set while taps are ignored. Browser tests read it, to repeat taps that had no effect. */
const MARK = 'data-ignores-taps';

/** Stops clicks before anything else gets them, but lets the shopper scroll and swipe. */
function filter(event: MouseEvent) {
  const isIgnoring = document.documentElement.hasAttribute(MARK);
  if (!isIgnoring || !event.detail) return; // keys have no `detail`
  event.stopPropagation();
  event.preventDefault(); // otherwise the tap would open the on-screen keyboard
}

export function ignoreTaps(isIgnoring: boolean) {
  document.documentElement.toggleAttribute(MARK, isIgnoring);
  // adding the listeners again has no effect
  addEventListener('mousedown', filter, true);
  addEventListener('click', filter, true);
}
