import type { AddBackListener } from './backButton.types';

type Ask = () => boolean | null | undefined;

const asked = new Set<Ask>();

/** More steps than anyone goes back without touching the page between them. */
const AHEAD = 8;
const placeInHistory = () => Number(history.state?.guard ?? 0);
let place = placeInHistory(); // a page that is loaded anew stands where it stood

/**
 * The browser's back must always find an entry of the app to go back from. It leaves out entries
 * that a page adds without a touch, and a second press may come before the first is heard of: so
 * they are made ahead.
 */
function arm() {
  for (place = placeInHistory(); place < AHEAD;) history.pushState({ guard: ++place }, '');
}

const goBack = () => {
  const from = place;
  place = placeInHistory();
  const steps = from - place; // two quick presses come as one
  if (!place) arm();
  for (let step = 0; step < steps; step += 1) [...asked].reverse().some((ask) => ask());
};

export const addBackListener: AddBackListener = (listener) => {
  addEventListener('popstate', goBack); // once, however often it is said
  addEventListener('click', arm, true);
  const ask = () => listener(); // one entry for each call, also of the same function
  if (!placeInHistory()) arm();
  asked.add(ask);
  return { remove: () => void asked.delete(ask) };
};
