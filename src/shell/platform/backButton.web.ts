import type { AddBackListener } from './backButton.types';

type Ask = () => boolean | null | undefined;

const asked = new Set<Ask>();

/** The browser's back must always find an entry of the app to go back from. */
const arm = () => history.pushState({ guard: true }, '');

export const addBackListener: AddBackListener = (listener) => {
  const ask = () => listener(); // one entry for each call, also of the same function
  if (!history.state?.guard) arm();
  asked.add(ask);
  return { remove: () => void asked.delete(ask) };
};

addEventListener('popstate', () => {
  arm();
  [...asked].reverse().some((ask) => ask());
});
