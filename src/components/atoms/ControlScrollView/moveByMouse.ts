import { dragByMouse, type DragSteps } from './dragByMouse';
import { offerArrows } from './offerArrows';

/** Lets a mouse move a horizontal list, until `unmounted` aborts. */
export function moveByMouse(list: HTMLElement, drag: DragSteps, unmounted: AbortSignal) {
  offerArrows(list, unmounted);
  dragByMouse(list, drag, unmounted);
}
