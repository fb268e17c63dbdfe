import type { OnPress } from './types';

/** Elements that handle presses themselves, such as editable fields and maps that can be moved. */
const ANSWERS_ITSELF = [
  ...['input:not([readonly])', 'textarea:not([readonly])', 'video', '[role=slider]'],
  ...['.leaflet-touch-drag', '.leaflet-interactive'],
].join();

/** Whether a control inside `place` handles presses and drags on `target`. */
export function isHandledInside(place: Element, target: Element) {
  const control = target.closest(ANSWERS_ITSELF);
  return Boolean(control && place.contains(control));
}

/**
 * Ignores presses on a control inside the button, such as a text field. Also ignores presses on a
 * sheet that is rendered inside the button: React bubbles them up, although the sheet is elsewhere
 * in the DOM.
 */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    const target = event.target as unknown as Element;
    const place = event.currentTarget as unknown as Element;
    if (place.contains(target) && !isHandledInside(place, target)) onPress(event);
  });
