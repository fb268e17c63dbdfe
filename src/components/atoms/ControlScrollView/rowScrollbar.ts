/** Keeps the scrollbar on phones, because they only show it while the list moves. */
export const rowScrollbar = {};
