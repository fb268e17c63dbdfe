interface DragSteps {
  start: (event: PointerEvent) => void;
  /** Returns whether the mouse has moved far enough to drag the list. */
  move: (event: PointerEvent) => boolean;
  stop: (event: PointerEvent) => void;
}

const prevent = (event: Event) => event.preventDefault();
const stopPropagation = (event: Event) => event.stopPropagation();

/** Browsers send the click right after the mouse button is released. */
function ignoreClick() {
  addEventListener('click', stopPropagation, true);
  setTimeout(() => removeEventListener('click', stopPropagation, true));
}

/** Lets the mouse drag a horizontal list, which browsers only do for fingers. */
export function dragByMouse(list: HTMLElement, { start, move, stop }: DragSteps) {
  const press = (pressed: PointerEvent) => {
    const canScroll =
      list.scrollWidth > list.clientWidth && getComputedStyle(list).overflowX === 'auto';
    if (pressed.pointerType !== 'mouse' || pressed.button !== 0 || !canScroll) return;
    const startX = list.scrollLeft + pressed.clientX;
    const release = new AbortController();
    const { signal } = release;
    let isDragging = false;
    start(pressed);
    const end = (event: PointerEvent) => {
      release.abort();
      if (isDragging) ignoreClick();
      stop(event);
    };
    const pull = (event: PointerEvent) => {
      // The release is lost if a dialog or another window gets it.
      if (!event.buttons) return end(event);
      isDragging = move(event);
      if (isDragging) list.scrollLeft = startX - event.clientX;
    };
    addEventListener('pointermove', pull, { signal });
    addEventListener('pointerup', end, { signal });
    addEventListener('pointercancel', end, { signal });
    // otherwise the browser would drag the picture or select the text under the mouse
    addEventListener('dragstart', prevent, { signal });
    addEventListener('selectstart', prevent, { signal });
  };
  list.addEventListener('pointerdown', press);
  return () => list.removeEventListener('pointerdown', press);
}
