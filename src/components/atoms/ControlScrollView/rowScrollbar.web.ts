import { hasMouse } from './isMouse';

/** Hides the scrollbar of horizontal lists on computers, which show arrow buttons instead. */
export const rowScrollbar = hasMouse ? { showsHorizontalScrollIndicator: false } : {};
