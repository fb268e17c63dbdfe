import { wantsLessMotion } from '@/shell/platform/reducedMotion';

const SIZE = 40;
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
};
/** The negative margins keep the arrows from taking up space in the list. */
const LEFT = { order: '-1', left: '8px', marginRight: `-${SIZE}px` };
const RIGHT = { order: '1', right: '8px', marginLeft: `-${SIZE}px` };
/** Pixels. A shorter rest is little more than the margin after the last item. */
const REST = 20;

function buildArrow(list: HTMLElement, text: string, side: object, direction: number) {
  const arrow = document.createElement('div');
  arrow.textContent = text;
  arrow.setAttribute('aria-hidden', 'true'); // screen readers scroll the list by its focus
  Object.assign(arrow.style, LOOK, side);
  arrow.onclick = (event) => {
    event.stopPropagation();
    const left = direction * (list.clientWidth - 2 * SIZE);
    list.scrollBy({ left, behavior: wantsLessMotion() ? 'instant' : 'smooth' });
  };
  return arrow;
}

/**
 * Shows arrow buttons while the mouse is over a horizontal list. Leaves out swipers, for which the
 * app definition decides whether they have buttons.
 */
export function offerArrows(list: HTMLElement) {
  const enter = ({ pointerType }: PointerEvent) => {
    const { overflowX, scrollSnapType } = getComputedStyle(list);
    if (pointerType !== 'mouse' || overflowX !== 'auto' || scrollSnapType !== 'none') return;
    const back = buildArrow(list, '‹', LEFT, -1);
    const next = buildArrow(list, '›', RIGHT, 1);
    const update = () => {
      const rest = list.scrollWidth - list.clientWidth - list.scrollLeft;
      // An arrow stays under the mouse, or one click too many would press the product below it.
      const show = (arrow: HTMLElement, isUseful: boolean) =>
        (arrow.style.visibility = isUseful || arrow.matches(':hover') ? 'visible' : 'hidden');
      show(back, list.scrollLeft > REST);
      show(next, rest > REST);
    };
    const left = new AbortController();
    const leave = () => {
      left.abort();
      [back, next].forEach((arrow) => arrow.remove());
    };
    [back, next].forEach((arrow) => arrow.addEventListener('pointerleave', update));
    list.append(back, next);
    list.addEventListener('scroll', update, { signal: left.signal, passive: true });
    list.addEventListener('pointerleave', leave, { signal: left.signal });
    update();
  };
  list.addEventListener('pointerenter', enter);
  return () => list.removeEventListener('pointerenter', enter);
}
