/** Does nothing: in browsers, screen readers read focused elements and changes in live regions. */
export const announce = (_text: string) => {};
