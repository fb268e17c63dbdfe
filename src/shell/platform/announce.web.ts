/** Browsers read out what gets the focus, and what changes in a place for news. */
export const announce = (_text: string) => {};
