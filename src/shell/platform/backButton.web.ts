import type { AddBackListener } from './backButton.types';

type Ask = () => boolean | null | undefined;

const asked = new Set<Ask>();

/** More steps than anyone goes back without touching the page between them. */
const AHEAD = 8;
const placeInHistory = () => Number(history.state?.guard ?? 0);
let place = 0;

/**
 * The browser's back must always find an entry of the app to go back from. Chromium and Safari
 * leave out entries that a page adds without a touch, and a second press may come before the first
 * is heard of: so they are made ahead, at touches. Firefox leaves out those on which nobody touched
 * the page, so each touch adds one more.
 */
function arm() {
  place = placeInHistory();
  const end = Math.max(AHEAD, Math.min(place + 1, 2 * AHEAD));
  while (place < end) history.pushState({ guard: ++place }, '');
}

/** Not all that Enter presses tells of a click. */
const armForKeys = ({ key }: KeyboardEvent) => {
  if (key === 'Enter' && !placeInHistory()) arm();
};

const goBack = () => {
  const from = place;
  place = placeInHistory();
  // Two quick presses come as one. Firefox takes all that the first touch made in one step.
  const steps = place ? from - place : Math.min(from, Math.max(1, from - AHEAD + 1));
  for (let step = 0; step < steps; step += 1) [...asked].reverse().some((ask) => ask());
};

export const addBackListener: AddBackListener = (listener) => {
  addEventListener('popstate', goBack); // once, however often it is said
  addEventListener('click', arm, true);
  addEventListener('keydown', armForKeys, true);
  place = placeInHistory(); // a page that is loaded anew stands where it stood
  const ask = () => listener(); // one entry for each call, also of the same function
  asked.add(ask);
  return { remove: () => void asked.delete(ask) };
};
