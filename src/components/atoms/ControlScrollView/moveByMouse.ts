import { dragByMouse, type DragSteps } from './dragByMouse';
import { offerArrows } from './offerArrows';

/** Lets a mouse scroll a horizontal list by arrow buttons and by dragging. */
export function moveByMouse(list: HTMLElement, drag: DragSteps, unmounted: AbortSignal) {
  offerArrows(list, unmounted);
  dragByMouse(list, drag, unmounted);
}
