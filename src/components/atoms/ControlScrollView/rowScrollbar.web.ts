const hasMouse = globalThis.matchMedia?.('(hover: hover) and (pointer: fine)').matches;

/** Hides the scrollbar of horizontal lists on computers, which show arrow buttons instead. */
export const rowScrollbar = hasMouse ? { showsHorizontalScrollIndicator: false } : {};
