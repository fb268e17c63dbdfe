import type { OnPress } from './types';

/** Fields and maps that only show something leave their presses to what lies around them. */
const ANSWERS_ITSELF = [
  ...['input:not([readonly])', 'textarea:not([readonly])', 'video', '[role=slider]'],
  ...['.leaflet-touch-drag', '.leaflet-interactive'],
].join();

/** Browsers tell a press also to all that lies around its place, even around the sheet that it is in. */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    const target = event.target as unknown as Element;
    const place = event.currentTarget as unknown as Element;
    const answering = target.closest(ANSWERS_ITSELF);
    if (place.contains(target) && !(answering && place.contains(answering))) onPress(event);
  });
