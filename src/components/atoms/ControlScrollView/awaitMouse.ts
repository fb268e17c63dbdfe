import type { DragSteps } from './dragByMouse';
import { isMouse } from './isMouse';

/** Loads the code for mice when a mouse enters the list, because phones never need it. */
export function awaitMouse(list: HTMLElement, drag: DragSteps) {
  const unmount = new AbortController();
  const { signal } = unmount;
  let isInside = false;
  let isReady = false;
  const enter = async (event: PointerEvent) => {
    if (!isMouse(event) || isReady) return;
    isInside = true;
    // If the code cannot be loaded, tries again when the mouse next enters the list.
    const code = await import('./moveByMouse').catch(() => undefined);
    if (!code || !isInside || isReady || signal.aborted) return;
    isReady = true;
    code.moveByMouse(list, drag, signal);
  };
  const leave = () => {
    isInside = false;
  };
  list.addEventListener('pointerenter', enter, { signal });
  list.addEventListener('pointerleave', leave, { signal });
  return () => unmount.abort();
}
