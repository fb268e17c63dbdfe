/** Labels the <input> itself: the library would label the element around it. */
export const inputName = (label = '') => ({
  ref: (node: unknown) =>
    (node as HTMLElement | null)?.querySelector('input')?.setAttribute('aria-label', label),
});
