import type { AddBackListener } from './backButton.types';

type Ask = () => boolean | null | undefined;

const asked = new Set<Ask>();

/** The browser's back must always find an entry of the app to go back from. */
const arm = () => history.pushState({ guard: true }, '');

const goBack = () => {
  arm();
  [...asked].reverse().some((ask) => ask());
};

export const addBackListener: AddBackListener = (listener) => {
  addEventListener('popstate', goBack); // once, however often it is said
  const ask = () => listener(); // one entry for each call, also of the same function
  if (!history.state?.guard) arm();
  asked.add(ask);
  return { remove: () => void asked.delete(ask) };
};
