import type { AddBackListener } from './backButton.types';

type Listener = () => boolean | null | undefined;

const listeners = new Set<Listener>();

/**
 * The app is a single web page, so the browser's back button would leave it. To prevent this, the
 * first touch adds this many history entries for the same page. The back button then only returns
 * to an earlier entry, and `goBack` lets the app react, for example by closing a dialog. Nobody
 * goes back this often without touching the page in between.
 */
const AHEAD = 8;
const placeInHistory = () => Number(history.state?.guard ?? 0);
let place = 0;

/**
 * Adds history entries, so that the browser's back button does not leave the app. Runs at each
 * touch, because Chromium and Safari skip entries that a page adds without a touch. The first touch
 * adds several, because the shopper may go back twice before she touches the page again. Further
 * touches add one each, because Firefox skips entries on which the page was not touched.
 */
function arm() {
  place = placeInHistory();
  const end = Math.max(AHEAD, Math.min(place + 1, 2 * AHEAD));
  while (place < end) history.pushState({ guard: ++place }, '');
}

/** Adds the first entries on Enter as well, because this key does not always cause a click. */
const armForKeys = ({ key }: KeyboardEvent) => {
  if (key === 'Enter' && !placeInHistory()) arm();
};

const goBack = () => {
  const from = place;
  place = placeInHistory();
  // Counts how often the shopper pressed "back", because two quick presses cause only one event.
  // In Firefox, a single press skips all entries that the first touch has added, because the page
  // was not touched on them. So these entries count as one press.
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
