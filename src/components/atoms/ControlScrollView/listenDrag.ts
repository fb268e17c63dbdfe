import { awaitMouse } from './awaitMouse';

export interface Pull {
  /** In pixels per millisecond, positive towards the end of the list. */
  velocityX: number;
  velocityY: number;
  /** Pixels that the finger has moved down while the list was at its start. */
  pulledDown: number;
}

interface DragListener {
  begin: () => void;
  end: (pull: Pull) => void;
}

/** Milliseconds. A finger that rests longer before it is lifted does not flick the list. */
const REST = 80;
/** Pixels. A shorter move counts as a tap: some browsers report every tremble of the finger. */
const TREMBLE = 10;

type Move = TouchEvent | PointerEvent;

/**
 * Reports drags by finger or mouse. Uses touch events for fingers, because browsers send no more
 * pointer events once a finger scrolls the list.
 */
export function listenDrag(node: HTMLElement, { begin, end }: DragListener) {
  let [time, x, y, velocityX, velocityY] = [0, 0, 0, 0, 0];
  let [startX, startY] = [0, 0];
  let topY: number | undefined;
  let isDragging = false;

  const follow = (event: Move) => {
    const touch = 'touches' in event ? event.touches[0] : event;
    if (!touch) return;
    const passed = Math.max(1, event.timeStamp - time);
    velocityX = (x - touch.clientX) / passed;
    velocityY = (y - touch.clientY) / passed;
    [time, x, y] = [event.timeStamp, touch.clientX, touch.clientY];
  };
  const start = (event: Move) => {
    follow(event);
    [startX, startY] = [x, y];
    topY = node.scrollTop <= 0 ? y : undefined;
  };
  const move = (event: Move) => {
    follow(event);
    if (isDragging || Math.hypot(x - startX, y - startY) < TREMBLE) return;
    isDragging = true;
    begin();
  };
  const stop = (event: Move) => {
    if (!isDragging) return;
    isDragging = false;
    const pulledDown = topY === undefined || node.scrollTop > 0 ? 0 : y - topY;
    const hasRested = event.timeStamp - time > REST;
    end(
      hasRested ? { velocityX: 0, velocityY: 0, pulledDown } : { velocityX, velocityY, pulledDown },
    );
  };

  const listeners = { touchstart: start, touchmove: move, touchend: stop, touchcancel: stop };
  const pairs = Object.entries(listeners) as [
    keyof typeof listeners,
    (event: TouchEvent) => void,
  ][];
  pairs.forEach(([type, listener]) => node.addEventListener(type, listener, { passive: true }));
  const stopMouse = awaitMouse(node, { start, move, stop });
  return () => {
    stopMouse();
    pairs.forEach(([type, listener]) => node.removeEventListener(type, listener));
  };
}
