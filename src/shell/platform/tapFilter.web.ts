/** Browser tests wait for the end of this mark before they tap. */
const MARK = 'data-ignores-taps';
const page = document.documentElement;

/** Stops clicks before anything else gets them, but lets the shopper scroll and swipe. */
function filter(event: MouseEvent) {
  if (!page.hasAttribute(MARK) || !event.detail) return; // keys have no `detail`
  event.stopPropagation();
  event.preventDefault(); // otherwise the tap would open the on-screen keyboard
}
addEventListener('mousedown', filter, true);
addEventListener('click', filter, true);

export const ignoreTaps = (isIgnoring: boolean) => void page.toggleAttribute(MARK, isIgnoring);
