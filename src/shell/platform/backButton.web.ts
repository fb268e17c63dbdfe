import type { AddBackListener } from './backButton.types';

type Listener = () => boolean | null | undefined;

const listeners = new Set<Listener>();

/**
 * How many history entries are added in advance: more than anybody goes back without touching the
 * page in between.
 */
const AHEAD = 8;
const placeInHistory = () => Number(history.state?.guard ?? 0);
let place = 0;

/**
 * Adds history entries, so that the browser's back button stays in the app. The first touch adds
 * several, because the shopper may go back twice before the page can add another one. Chromium and
 * Safari skip entries that a page adds without a touch. Firefox skips entries on which the page was
 * not touched, so each further touch adds one more.
 */
function arm() {
  place = placeInHistory();
  const end = Math.max(AHEAD, Math.min(place + 1, 2 * AHEAD));
  while (place < end) history.pushState({ guard: ++place }, '');
}

/** Listens for Enter as well, because it does not always cause a click. */
const armForKeys = ({ key }: KeyboardEvent) => {
  if (key === 'Enter' && !placeInHistory()) arm();
};

const goBack = () => {
  const from = place;
  place = placeInHistory();
  // Counts the presses, because two quick ones cause only one event. If all entries of the first
  // touch are gone, they count as one press, because Firefox skips them together.
  const steps = place ? from - place : Math.min(from, Math.max(1, from - AHEAD + 1));
  for (let step = 0; step < steps; step += 1) {
    [...listeners].reverse().some((listener) => listener());
  }
};

export const addBackListener: AddBackListener = (listener) => {
  addEventListener('popstate', goBack); // adding it again has no effect
  addEventListener('click', arm, true);
  addEventListener('keydown', armForKeys, true);
  place = placeInHistory(); // after a reload, the page keeps its position in the history
  const added = () => listener(); // a new function, so that the same listener can be added twice
  listeners.add(added);
  return { remove: () => void listeners.delete(added) };
};
