import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { isMouse } from './isMouse';

const SIZE = 44;
const LOOK = {
  position: 'sticky',
  zIndex: '1',
  flex: 'none',
  alignSelf: 'center',
  width: `${SIZE}px`,
  height: `${SIZE}px`,
  borderRadius: '50%',
  background: 'white',
  boxShadow: '0 1px 6px #0005',
  font: `28px/${SIZE - 4}px sans-serif`,
  textAlign: 'center',
  cursor: 'pointer',
  userSelect: 'none',
  visibility: 'hidden',
};
/** The negative margins keep the arrows from taking up space in the list. */
const LEFT = { order: '-1', left: '8px', margin: `-${SIZE}px -${SIZE}px -${SIZE}px 0` };
const RIGHT = { order: '1', right: '8px', margin: `-${SIZE}px 0 -${SIZE}px -${SIZE}px` };
/** Pixels. No arrow shows if less is hidden, because that is only the margin beside the items. */
const MARGIN = 20;
/** Pixels between the edge of the list and the item that an arrow has brought into view. */
const EDGE = 12;

/** Returns the positions of the items, which may be wrapped in several nested boxes. */
function itemsOf(list: HTMLElement) {
  let box = list.firstElementChild;
  while (box?.childElementCount === 1) box = box.firstElementChild;
  const places = Array.from(box?.children ?? [], (item) => item.getBoundingClientRect());
  return places.filter(({ width }) => width > 0);
}

/**
 * Returns how far to scroll to the next item that is not completely visible. Scrolling right puts
 * it at the left edge of the list, scrolling left at the right edge.
 */
function distanceToNext(list: HTMLElement, direction: 1 | -1) {
  const { left, right, width } = list.getBoundingClientRect();
  const items = itemsOf(list);
  const after = items.find((item) => item.right > right + 1)?.left ?? left;
  const before = items.findLast((item) => item.left < left - 1)?.right ?? right;
  const distance = (direction > 0 ? after - left : right - before) - EDGE;
  // Within an item that is wider than the list, scrolls by the width of the list.
  return direction * (distance > MARGIN ? distance : width);
}

function buildArrow(list: HTMLElement, text: string, side: object, direction: 1 | -1) {
  const arrow = document.createElement('div');
  arrow.textContent = text;
  arrow.setAttribute('aria-hidden', 'true'); // screen readers scroll by themselves
  Object.assign(arrow.style, LOOK, side);
  arrow.onclick = (event) => {
    event.stopPropagation();
    const behavior = wantsLessMotion() ? 'instant' : 'smooth';
    list.scrollBy({ left: distanceToNext(list, direction), behavior });
  };
  return arrow;
}

/** Returns a function that removes the arrows. */
function showArrows(list: HTMLElement) {
  const back = buildArrow(list, '‹', LEFT, -1);
  const next = buildArrow(list, '›', RIGHT, 1);
  let underMouse: HTMLElement | undefined;
  const update = () => {
    const hidden = list.scrollWidth - list.clientWidth - list.scrollLeft;
    // Keeps the arrow under the mouse visible even if there is nothing left to scroll. Otherwise an
    // extra click would press the product behind the arrow.
    const show = (arrow: HTMLElement, isUseful: boolean) =>
      (arrow.style.visibility = isUseful || arrow === underMouse ? 'visible' : 'hidden');
    show(back, list.scrollLeft > MARGIN);
    show(next, hidden > MARGIN);
  };
  [back, next].forEach((arrow) => {
    arrow.onpointerenter = () => {
      underMouse = arrow;
      arrow.style.background = '#eee';
    };
    arrow.onpointerleave = () => {
      underMouse = undefined;
      arrow.style.background = 'white';
      update();
    };
  });
  list.append(back, next);
  list.addEventListener('scroll', update, { passive: true });
  // Runs `update` for the first time, and again whenever the list or its content changes size.
  const resizes = new ResizeObserver(update);
  [list, list.firstElementChild].forEach((box) => box && resizes.observe(box));
  return () => {
    resizes.disconnect();
    list.removeEventListener('scroll', update);
    [back, next].forEach((arrow) => arrow.remove());
  };
}

/**
 * Shows arrow buttons while the mouse is over a horizontal list. The mouse must already be there at
 * the time of the call. Does nothing for swipers, because the app definition decides whether they
 * have buttons.
 */
export function offerArrows(list: HTMLElement, unmounted: AbortSignal) {
  if (getComputedStyle(list).scrollSnapType !== 'none') return;
  let remove: (() => void) | undefined;
  const enter = () => {
    if (getComputedStyle(list).overflowX === 'auto') remove ??= showArrows(list);
  };
  const leave = () => {
    remove?.();
    remove = undefined;
  };
  const forMouse = (act: () => void) => (event: PointerEvent) => {
    if (isMouse(event)) act();
  };
  list.addEventListener('pointerenter', forMouse(enter), { signal: unmounted });
  list.addEventListener('pointerleave', forMouse(leave), { signal: unmounted });
  unmounted.addEventListener('abort', leave);
  enter();
}
