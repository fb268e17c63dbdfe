/** Phones show a scrollbar while a finger moves the list. */
export const rowScrollbar = {};
