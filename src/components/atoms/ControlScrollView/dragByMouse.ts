import { isHandledInside } from '../ControlTouchableOpacity/ownPress.web';

import { pausableSnapping } from './pausableSnapping';

export interface DragSteps {
  start: (event: PointerEvent) => void;
  move: (event: PointerEvent) => void;
  stop: (event: PointerEvent) => void;
}

/** Pixels. A press that moves less than this is a click, not a drag. */
const TREMBLE = 10;

const prevent = (event: Event) => event.preventDefault();

/** Ignores the click that browsers send when the mouse button is released after a drag. */
function ignoreClick() {
  const ignore = (event: Event) => {
    event.stopPropagation();
    event.preventDefault(); // otherwise a link would open
  };
  addEventListener('click', ignore, true);
  setTimeout(() => removeEventListener('click', ignore, true));
}

/** Calls `move` for each move of the mouse until its button is released, and then `end`. */
function followMouse({ move, end }: Record<'move' | 'end', (event: PointerEvent) => void>) {
  const release = new AbortController();
  const { signal } = release;
  const finish = (event: PointerEvent) => {
    release.abort();
    end(event);
  };
  // If the button was released in another window, there was no `pointerup`. The next move then ends
  // the drag.
  const follow = (event: PointerEvent) => (event.buttons ? move(event) : finish(event));
  addEventListener('pointermove', follow, { signal });
  addEventListener('pointerup', finish, { signal });
  addEventListener('pointercancel', finish, { signal });
  // Keeps the browser from dragging the picture or selecting the text under the mouse.
  addEventListener('dragstart', prevent, { signal });
  addEventListener('selectstart', prevent, { signal });
}

/** The last press that a list has handled. The lists around it get the same event and ignore it. */
let taken: PointerEvent | undefined;

const canDrag = (list: HTMLElement, pressed: PointerEvent) =>
  pressed !== taken &&
  pressed.pointerType === 'mouse' &&
  pressed.button === 0 &&
  list.scrollWidth > list.clientWidth &&
  getComputedStyle(list).overflowX === 'auto' &&
  !isHandledInside(list, pressed.target as Element);

/**
 * Lets the mouse drag a horizontal list, which browsers only do for fingers. Ignores pens, because
 * on some computers they scroll by themselves. On the others, they can press the arrows.
 */
export function dragByMouse(list: HTMLElement, drag: DragSteps, unmounted: AbortSignal) {
  const snapping = pausableSnapping(list);
  const press = (pressed: PointerEvent) => {
    if (!canDrag(list, pressed)) return;
    taken = pressed;
    const startX = list.scrollLeft + pressed.clientX;
    let isDragging = false;
    drag.start(pressed);
    followMouse({
      move(event) {
        if (unmounted.aborted) return;
        if (!isDragging) {
          if (Math.abs(event.clientX - pressed.clientX) < TREMBLE) return;
          isDragging = true;
          snapping.pause();
        }
        list.scrollLeft = startX - event.clientX;
        drag.move(event);
      },
      end(event) {
        if (!isDragging) return;
        ignoreClick();
        if (unmounted.aborted) return;
        snapping.resume();
        drag.stop(event);
      },
    });
  };
  list.addEventListener('pointerdown', press, { signal: unmounted });
}
